"""The game's texts. Their wording is changed in the table itself; what the town says is counted there."""
import csv
from write import CONTENT

with open(CONTENT / "texts/GameLocalization.csv", newline="") as file:
    TEXTS = {row.pop("KEY"): row for row in csv.DictReader(file)}


def numbered(name):
    """txt_NAME_01 and so on, with the English text."""
    return [(key, row["language_en"]) for key, row in sorted(TEXTS.items()) if key[:-2] == f"txt_{name}_"]
