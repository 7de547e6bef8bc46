"""Puts the places of monsters and buildings (places.json) into the rows of Path that lead to them."""

import json
from pathlib import Path

import balance as b

MONSTER, BUILDING = 1, 2

places = json.loads((Path(__file__).parent / "places.json").read_text("utf-8"))
rows = b.read("Path")
for row in rows:
    if row["Type"] in (MONSTER, BUILDING):
        row["Pos"] = places["monsters" if row["Type"] == MONSTER else "buildings"][str(row["Value"])]
b.write("Path", rows)
