"""Tells which tables were edited by hand since their script wrote them. It changes nothing."""

import runpy
import sys
from pathlib import Path

import balance

differing = []


def compare(table, rows):
    if (balance.TABLES / f"{table}.json").read_text("utf-8") != balance.text(rows):
        differing.append(table)


balance.write = compare
for script in sorted(Path(__file__).parent.glob("*.py")):
    if script.stem not in ("balance", "check"):
        runpy.run_path(str(script), run_name="__main__")
sys.exit(f"Their scripts would change: {', '.join(differing)}" if differing else None)
