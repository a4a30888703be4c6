"""Writes all documents and rows into content/."""
import dresses
import rows
import social
import town
import workshop
from write import CONTENT, documents

for part in dresses, workshop, social, town, rows:
    part.write()

if __name__ == "__main__":
    for path, words in documents.items():
        file = CONTENT / f"{path}.json"
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(words)
