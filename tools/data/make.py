"""Writes the documents of what is worn and sewn."""
import dresses
import workshop

dresses.write()
workshop.write()
