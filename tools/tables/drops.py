"""Writes all drops, and the daily challenges, whose rows differ only in their drops."""

import balance as b

ALONE, RANDOM = 1, 2  # every entry by its own chance, or one entry by weight
SURE = 10000

DIAMOND, COINS, SHARD, GUILD_COIN = 2000, 2001, 2002, 2011
FEAST = 3309  # the fragments of the feast's hero
DIVINATION, TICKET = 2007, 2008
ORE, STONE, TIMBER, FOOD, MUG, HIDE, INGOT, BLOOM = 2100, 2101, 2102, 2103, 2104, 2105, 2106, 2108
DEFENCE_EXP, DUST = 2115, 2413
BAITS = (2122, 2123, 2124, 2125)
HERBS = {1: [2130], 2: [2131, 2132], 3: [2133, 2134], 4: [2135, 2136], 5: [2137, 2138], 6: [2139, 2140, 2141]}
FRAGMENT = 3000

WHITE, BLUE, PURPLE, ORANGE = 1, 2, 3, 4

# Shared pools that other drops point to with Relation.
GEAR = 750000         # + 10 * tier + quality: one piece
LUCKY_GEAR = 751000   # + tier: what an ordinary monster may carry
GEMS = 752000         # + level of Aurora's vigil: one gem
HERB_PATCH = 753000   # + region
ORE_NODE = 754000     # + region

rows = []


def about(item, amount, rate=SURE):
    """Roughly this much of an item. The upper bound of a drop is never reached."""
    amount = max(1, amount)
    return {"type": item, "rate": rate, "min": max(1, int(amount * 0.85)), "max": int(amount * 1.15) + 1}


def exactly(item, amount, rate=SURE):
    return {"type": item, "rate": rate, "min": amount, "max": amount}


def drop(number, entries, relation=(), kind=ALONE):
    rows.append({"ID": number, "Type": kind, "Count": 1, "Reward": entries, "Relation": list(relation)})


def minutes(level, count):
    """What so many minutes of play bring in coins and food."""
    return [about(COINS, count * b.coins(level)), about(FOOD, count * b.food(level))]


def gear(level, quality):
    return GEAR + 10 * b.tier(level) + quality


def pools():
    for tier in range(1, 11):
        pieces = {q: [10000 + 1000 * place + 10 * tier + q for place in range(1, 10)] for q in range(WHITE, ORANGE + 1)}
        for quality, ids in pieces.items():
            # One purple piece in fifty is an orange one instead: the forge makes only rings and talismans of that quality.
            lucky = [exactly(i, 1, 2) for i in pieces[ORANGE]] if quality == PURPLE else []
            drop(GEAR + 10 * tier + quality, lucky + [exactly(i, 1, 100) for i in ids], kind=RANDOM)
        drop(LUCKY_GEAR + tier, [exactly(i, 1, 40) for i in pieces[WHITE]] + [exactly(i, 1, 6) for i in pieces[BLUE]])
    weights = (4000, 4000, 3000, 3000, 1200, 1200, 300, 300)
    for vigil in range(41):
        finer = 1 + vigil / 20  # how much likelier a gem becomes with each step in quality
        drop(GEMS + vigil, [exactly(4101 + 100 * kind, 1, int(w * finer ** (kind // 2))) for kind, w in enumerate(weights)], kind=RANDOM)
    for region, herbs in HERBS.items():
        drop(HERB_PATCH + region, [about(h, 3) for h in herbs])
        drop(ORE_NODE + region, [about(STONE, 4 + region), about(ORE, 15 + 10 * region)])


def monsters():
    """A boss pays as much as four minutes of play, an elite monster as one minute, any other as a sixth of one."""
    for monster in b.read("Monster"):
        number, level = 10 * monster["ID"], monster["Lv"]
        if number not in monster["Drops"] or monster["ID"] in range(801, 817):
            continue
        if monster["Type"] == 1:
            drop(number, minutes(level, 1 / 6), [LUCKY_GEAR + b.tier(level)])
        elif monster["Type"] == 2:
            drop(number, minutes(level, 1) + [exactly(HIDE, 1, 1500)], [gear(level, WHITE)])
        else:
            drop(number, minutes(level, 4) + [exactly(HIDE, 1), exactly(TICKET, 1, 3000)], [gear(level, BLUE), gear(level, PURPLE)])
    drop(8010, [exactly(DEFENCE_EXP, 1)])
    drop(8110, [exactly(DEFENCE_EXP, 3)])


def boxes():
    """Chests by quality, map reels, the baskets of the shops, and crates, which nothing gives yet. The id is ten times the box's."""
    for quality, worth in ((WHITE, 1), (BLUE, 2), (PURPLE, 4), (ORANGE, 8)):
        drop(10 * (2700 + quality), [about(COINS, 1200 * worth), about(FOOD, 900 * worth), exactly(DIAMOND, 5 * worth),
                                     exactly(MUG, 3 * worth, 5000), exactly(DIVINATION, 1, min(SURE, 1500 * worth))])
        drop(10 * (2710 + quality), [about(BLOOM, 3 * worth), about(STONE, 8 * worth),
                                     exactly(DIVINATION, max(1, worth // 4), min(SURE, 2500 * worth)),
                                     exactly(TICKET, 1, 600 * worth)], [HERB_PATCH + min(6, quality + 2)])
    drop(27200, [], [GEMS, GEMS])
    drop(27210, [about(herb, 2) for herbs in HERBS.values() for herb in herbs])
    drop(27220, [exactly(bait, count) for bait, count in zip(BAITS, (10, 5, 3, 1))])
    for tier in range(1, 11):
        drop(10 * (2730 + tier), [], [GEAR + 10 * tier + BLUE, GEAR + 10 * tier + PURPLE])


def map_resources():
    for region in range(1, 7):
        for kind in (1, 2, 3):
            tree, vein = 500000 + 10 * region + kind, 500005 + 10 * region + kind
            drop(tree, [exactly(TIMBER, 4 + 3 * region)])
            drop(vein, [exactly(ORE, 3 + 2 * region)])


def dungeons():
    """A run pays as much as eight minutes of play: eight ordinary monsters, an elite and a boss; a cellar has no boss."""
    cellars = dict(zip(range(2000, 2006), (8, 14, 22, 30, 38, 46)))
    guests = {2: 201, 3: 205, 4: 206, 5: 211, 6: 213, 7: 216}  # series: whose fragments its boss guards
    for dungeon in b.read("Dungeon"):
        number, series, step = 600000 + 10 * dungeon["ID"], dungeon["Series"], dungeon["Difficulty"]
        level = cellars.get(dungeon["ID"]) or 12 + 6 * (series - 2) + 6 * (step - 1)
        drop(number, minutes(level, 0.35), [LUCKY_GEAR + b.tier(level)])
        drop(number + 1, minutes(level, 1.2) + [exactly(INGOT, 3 + series)], [gear(level, WHITE)])
        if dungeon["ID"] not in cellars:
            drop(number + 2, minutes(level, 4) + [exactly(INGOT, 5 + 2 * series), exactly(FRAGMENT + guests[series], step, 5000)],
                 [gear(level, BLUE), gear(level, PURPLE)] + ([GEMS] if series >= 4 else []))


def challenges():
    """
    Each of the three challenges pays in other goods: a quarter of the day's reward for each quarter of the boss's life. The cave pays the coins of
    half an hour's play.
    """
    levels = []
    for kind in (1, 2, 3):
        for step in range(1, 61):
            level = 12 + 0.4 * step
            number = 720000 + 100 * kind + step
            if kind == 1:
                shown = b.tens(8 * b.coins(level))
                drop(number, [exactly(COINS, shown)])
            elif kind == 2:
                shown = 3 + step // 15
                drop(number, [exactly(BLOOM, shown), about(FOOD, b.food(level))])
            else:
                shown = 4 + step // 10
                drop(number, [exactly(STONE, shown), exactly(HIDE, 1, 2000), about(ORE, 20 + 2 * step)])
            levels.append({"Level": step, "Type": kind, "Desc1": "", "Desc2": "", "Target": 0, "HpLose": 4, "Reward": number,
                           "DropDisplay": [{"type": (COINS, BLOOM, STONE)[kind - 1], "num": 4 * shown}]})
    b.write("DailyChallenge", levels)


def modes():
    for wave in range(1, 61):
        drop(700000 + wave, minutes(24 + 0.6 * wave, 10) + [exactly(SHARD, 40), exactly(DUST, 15)])
    for defence in range(1, 41):
        drop(710000 + defence, minutes(20 + defence, 10), [GEMS + defence])
    for box in range(1, 21):
        drop(730000 + box, minutes(15 + 2.5 * box, 2) + [exactly(GUILD_COIN, 8)])
    drop(730900, [exactly(GUILD_COIN, 40), exactly(COINS, 1000), exactly(FOOD, 800), exactly(MUG, 5), exactly(STONE, 5)])
    for box in range(1, 9):  # the trial of the feast: its hero's fragments
        drop(735000 + box, [exactly(FEAST, 2), exactly(MUG, 5)])
    drop(740001, [exactly(COINS, 60)])  # one coin of the piggy bank


for grow in (pools, monsters, boxes, map_resources, dungeons, challenges, modes):
    grow()
rows.sort(key=lambda row: row["ID"])
assert len({row["ID"] for row in rows}) == len(rows)
b.write("Drop", rows)
