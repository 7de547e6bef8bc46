"""Gives the bosses of the abyss their strength, so that each is as hard as its level, whatever it can do."""

import balance as b

FIRST, SECOND = 30000, 30100  # added to a level: the id of its boss, and of the second boss if there are two

# How hard a boss strikes, as a factor of an ordinary monster's blow. One that reaches many heroes at once needs less for an equally hard
# fight. Teams without a healer must be able to win too.
BLOWS = {
    1009: 0.87, 1014: 1.14, 1018: 0.59, 1023: 0.8, 1027: 0.87, 1032: 0.77, 1038: 1.14, 1042: 0.9, 1050: 0.9, 1063: 1.41,
    1074: 1.68, 1082: 0.57, 1092: 1.41, 1093: 0.8, 1118: 1.27, 1119: 1.27, 1501: 1.21, 1502: 0.67, 1800: 2.68, 20308: 0.85,
    20510: 0.86, 20910: 0.49,
}

# How hard each of two bosses strikes who fight together, as a share of one who fights alone.
PAIR = 0.63


def easier(level):
    """A factor for the first levels, to which teams come that still lack a hero or his gear."""
    return min(1, 0.6 + 0.05 * level)


def harder(level):
    """A factor for later levels, to which teams come that have stars and strong healers."""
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
