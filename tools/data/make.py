"""Writes all documents and rows into content/."""
import dresses
import rows
import social
import town
import workshop

for part in dresses, workshop, social, town, rows:
    part.write()
