"""Writes the floors of the four towers: enemy heroes, and on every third floor of the first tower a pack of monsters."""

import balance as b

TRIAL = 1
SIDE_TOWERS = {2: 1, 3: 2, 4: 3}  # tower: the profession it asks for
TIME = 90

COINS, FOOD, MUG, TICKET, DIAMOND = 2001, 2103, 2104, 2008, 2000

# Places 1 to 3 stand in front, 4 to 6 behind.
HEALER = 6
BEHIND = (4, 5, HEALER)

# How many heroes further on in its pool each floor's team begins than the one below. No pool's size may share a divisor with it, or the same
# few teams would come again and again.
STEP = 59

SELF_EXPLOSION = 4
REGIONS = ((9, 1), (16, 2), (24, 3), (32, 4), (40, 5), (99, 6))  # up to this level: region

heroes = [h for h in b.read("Hero") if not h["Hide"]]
skills = {s["ID"]: s for s in b.read("SkillParam")}
monsters = [m for m in b.read("Monster") if m["ID"] < 700 and m["Type"] == 1]


def qualities(level, profession):
    """The qualities of the enemy heroes, such as the player leads. A side tower needs more of them, as it draws from one profession."""
    if profession is not None:
        return (1, 2, 3) if level < 30 else (2, 3, 4)
    return (1, 2) if level < 13 else (2, 3) if level < 30 else (3, 4)


def hero_level(tower, level):
    """Enemy heroes wear nothing and have no talents, so they fight at a higher level, even above 100. In full rows their skills weigh more."""
    share = min(1, max(0.74, 1 - 0.06 * (level - 11))) if tower == TRIAL else 1
    return int((1.6 * level + level * level / 28) * share + 0.5)


def team(floor, level, profession=None):
    """A team that changes from floor to floor, with one healer at most. In the trial tower no row is overfull."""
    size = b.seats(level) if profession is None else min(4, b.seats(level))
    pool = [h for h in heroes if h["Quality"] in qualities(level, profession) and profession in (None, h["Professions"])]
    start = floor * STEP % len(pool)
    front, back = [], []
    for hero in pool[start:] + pool[:start]:
        row = back if role(hero) in BEHIND else front
        if role(hero) == HEALER and any(role(h) == HEALER for h in back):
            continue
        if profession is None and len(row) == 3:
            continue
        row.append(hero)
        if len(front) + len(back) == size:
            break
    # A side tower may have more fighters than a row has places: the last one stands in the middle of the other row.
    places = dict(zip((1, 2, 3, 5), front)) | dict(zip((4, 5, 6, 2), back))
    return [{"ID": hero["ID"], "Pos": place} for place, hero in sorted(places.items(), key=lambda p: p[0])]


def role(hero):
    return hero["Orientation"][0]


def pack(floor, level):
    """Four monsters of one kind who strike the whole team together, and the factors that make them a fight of half a minute."""
    region = next(r for top, r in REGIONS if level <= top)
    kinds = [m for m in monsters if m["ID"] // 100 == region and skills[m["AttackId"]]["Param"]["AttackType"] != SELF_EXPLOSION]
    kind = kinds[floor // 3 % len(kinds)]
    share = min(1, 0.54 + 0.02 * floor)  # easier on the first floors
    return {
        "MonsterAttackScale": round(share * 0.4 * b.blow(level) / kind["Damage"], 2),
        "MonsterLifeScale": round(share * 2.8 * b.life(level) / kind["HP"], 2),
        "Monsters": [{"ID": kind["ID"], "Pos": place} for place in (1, 2, 3, 5)],
    }


def rewards(floor, level):
    """Three minutes of play, mugs on every fifth floor, a ticket and diamonds on every tenth."""
    gifts = [(COINS, b.tens(3 * b.coins(level))), (FOOD, b.tens(3 * b.food(level)))]
    if floor % 5 == 0:
        gifts.append((MUG, 20))
    if floor % 10 == 0:
        gifts += [(TICKET, 1), (DIAMOND, 20)]
    return [{"type": item, "num": count} for item, count in gifts]


def floor_row(tower, floor, level, profession=None):
    row = {"Type": tower, "Floor": floor, "HeroLevel": hero_level(tower, level), "Heros": [],
           "MonsterAttackScale": 1, "MonsterLifeScale": 1, "Monsters": []}
    if tower == TRIAL and floor % 3 == 0:
        row |= pack(floor, level)
    else:
        row["Heros"] = team(floor, level, profession)
    return row | {"Rewards": rewards(floor, level), "Time": TIME}


rows = [floor_row(TRIAL, f, 6 + 0.6 * f) for f in range(1, 101)]
for tower, profession in SIDE_TOWERS.items():
    rows += [floor_row(tower, f, 12 + 0.8 * f, profession) for f in range(1, 61)]
b.write("Tower", rows)
