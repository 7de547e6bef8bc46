"""What a level is worth: the strength of monsters, the yield of a minute of play, the size of a team."""

import json
from pathlib import Path

TABLES = Path(__file__).resolve().parents[2] / "content" / "tables"

# Life and blow of a monster, as factors of an ordinary one of its level.
RANKS = {
    "ordinary": (1, 1),
    "elite": (4.5, 1.6),
    "rare": (5, 1.3),
    "boss": (20, 2.5),
    "dungeon boss": (12, 2.2),
    "abyss": (14, 3),
    "abyss pair": (7.7, 1.9),
}


def tens(value):
    """Rounded to ten, halves up."""
    return int(value / 10 + 0.5) * 10


def life(level):
    return 180 + 72 * level ** 1.8


def blow(level):
    return 12 + 5 * level ** 1.47


def coins(level):
    """The coins that a minute of play against monsters of this level brings."""
    return 25 + 8 * level


def food(level):
    """The food that such a minute brings: a little more at the end, where raising heroes takes more of it."""
    return 20 + 6 * level + (25 if level > 40 else 0)


def seats(level):
    """How many heroes a player of this level leads."""
    return 3 if level < 7 else 4 if level < 14 else 5 if level < 24 else 6


def tier(level):
    """The equipment that a player of this level wears, 1 to 10."""
    return min(10, int(level) // 6 + 1)


def read(table):
    """All rows of a table, whether it is one file or a folder of files."""
    file = TABLES / f"{table}.json"
    files = [file] if file.exists() else sorted((TABLES / table).glob("*.json"))
    return [row for f in files for row in json.loads(f.read_text("utf-8"))]


def text(rows):
    """One row a line, so that a change shows as the line it changed."""
    lines = ",\n".join("  " + json.dumps(row, ensure_ascii=False) for row in rows)
    return f"[\n{lines}\n]\n"


def write(table, rows):
    (TABLES / f"{table}.json").write_text(text(rows), "utf-8")
    print(f"{table}: {len(rows)} rows")
