"""Gives the bosses of the abyss their strength, so that each is as hard as its level, whatever it can do."""

import balance as b

FIRST, SECOND = 30000, 30100  # their ids: level + this

# How hard a boss strikes, as a factor of an ordinary monster's blow. Who reaches many heroes at once needs less for the same fight.
BLOWS = {
    1009: 1.3, 1014: 1.7, 1018: 0.88, 1023: 1.38, 1027: 1.3, 1032: 1.15, 1038: 1.7, 1042: 1.6, 1050: 1.35, 1063: 2.1, 1074: 2.5,
    1082: 0.85, 1092: 2.1, 1093: 1.2, 1118: 1.9, 1119: 1.9, 1501: 1.8, 1502: 1, 1800: 4, 20308: 1.5, 20510: 1.28, 20810: 2,
    20910: 0.73,
}

# Two who fight together.
PAIR = 0.63


def easier(level):
    """The first levels are met by teams that still lack a hero or his gear."""
    return min(1, 0.6 + 0.05 * level)


def harder(level):
    """Later ones have stars, and healers who outlast much."""
    return min(1.1, max(1, 0.7 + 0.01 * level))


def strength(level, kind):
    rank, share = ("abyss pair", PAIR) if level % 5 == 0 else ("abyss", 1)
    at = 24 + 0.6 * level
    life = b.RANKS[rank][0] * max(0.8, easier(level)) * b.life(at)
    return {"HP": b.tens(life), "Damage": b.tens(BLOWS[kind] * share * easier(level) * harder(level) * b.blow(at))}


rows = b.read("Monster")
for row in rows:
    if row["ID"] > FIRST:
        row |= strength((row["ID"] - FIRST) % (SECOND - FIRST) or SECOND - FIRST, int(row["PrefabPath"].removeprefix("monster_")))
b.write("Monster", rows)
