"""Writes the buildings: what each asks for, what it pays, and what gold mines, sawmills, ore pits and the storehouse gain with each level."""

import balance as b

COINS, ENERGY, BLUE_ORE, TIMBER, BLOOM = 2001, 2005, 2100, 2102, 2108
ITEM, PLAYER_LEVEL = 1, 2  # kinds of cost
AFTER_LEVEL, AFTER_TASK = 2, 4  # kinds of lock
DAY = 48  # half hours until a production building is full

REGION_LEVELS = {1: 1, 2: 10, 3: 17, 4: 25, 5: 33, 6: 41}

# id: main task before it, timber, ore, coins. A task that asks for a building opens it.
CIRCLES = {
    1001: (103, 20, 0, 0), 1011: (115, 80, 30, 0), 1019: (125, 100, 40, 90),
    1021: (130, 110, 40, 150), 1022: (139, 150, 60, 150), 1023: (149, 190, 70, 150), 1024: (155, 230, 90, 150),
    1031: (162, 150, 60, 220), 1032: (168, 200, 70, 220), 1033: (175, 250, 90, 220), 1034: (180, 300, 110, 220),
    1041: (185, 180, 70, 280), 1042: (191, 240, 90, 280), 1043: (198, 310, 110, 280), 1044: (203, 370, 140, 280),
    1051: (208, 220, 80, 340), 1052: (212, 290, 110, 340), 1053: (219, 360, 140, 340), 1054: (225, 440, 160, 340),
    1061: (230, 250, 100, 410), 1062: (234, 340, 130, 410), 1063: (240, 420, 160, 410), 1064: (246, 510, 190, 410),
}
VILLAGE = {  # the last two digits are those of the kind
    2003: (111, 60, 20, 0), 2004: (122, 120, 40, 90), 2005: (137, 170, 60, 150), 2006: (113, 80, 30, 0),
    2007: (109, 50, 20, 0), 2008: (131, 170, 60, 150), 2009: (170, 220, 80, 220), 2010: (163, 220, 80, 220),
    2011: (187, 270, 100, 280), 2012: (142, 170, 60, 150), 2013: (133, 170, 60, 150), 2014: (166, 220, 80, 220),
}
FERNHOLLOW = {3001: (107, 50, 20, 0)}
PORTALS = {  # each leads to its own region, the first one home
    3011: (106, 30, 10, 0), 3012: (128, 160, 60, 90), 3013: (160, 310, 120, 220),
    3014: (183, 380, 140, 280), 3015: (206, 460, 170, 340), 3016: (228, 530, 200, 410),
}
CAMPS = {  # id: the hero who sleeps there, and what the camp asks for
    8002: (1, (144, 90, 40, 150)), 8003: (2, (101, 10, 0, 0)), 8004: (5, (116, 60, 20, 0)),
    8005: (104, (176, 120, 50, 220)), 8006: (209, (217, 180, 70, 340)),
}
PIERS = {11001: (120, 170, 60, 150), 11004: (196, 270, 100, 280), 11006: (243, 380, 140, 410)}
FREE_PIERS = {11002: (16, 170, 60, 150), 11003: (20, 220, 80, 220), 11005: (36, 320, 120, 340)}  # a player level in place of the task

PRODUCTION = {  # kind: first id, first one's task and cost, product
    501: (5001, (135, 170, 60, 150), COINS),
    601: (6001, (121, 120, 40, 90), TIMBER),
    701: (7001, (145, 170, 60, 150), BLUE_ORE),
}
STOREHOUSE = 4001, (120, 120, 40, 90)


def tens(value):
    return round(round(value, 6), -1)


def price(timber, ore, coins):
    return [{"type": ITEM, "id": i, "num": int(n)} for i, n in ((TIMBER, timber), (BLUE_ORE, ore), (COINS, coins)) if n]


def after_task(task):
    return [{"type": AFTER_TASK, "id": task, "value": 0}]


def after_level(level):
    return [{"type": AFTER_LEVEL, "id": 0, "value": level}]


def building(number, kind, consume, locks=(), name=None, level=1, **more):
    row = {"ID": number, "BulidingID": kind, "Name": name or f"building_name_{number}", "Lv": level}
    if locks:
        row["Preconditions"] = list(locks)
    return row | {"Consume": consume} | more


def built_for_a_task(number, kind, terms, **more):
    task, *cost = terms
    return building(number, kind, price(*cost), after_task(task), **more)


def from_the_chain():
    for number, terms in CIRCLES.items():
        blooms = {"type": BLOOM, "num": 2 + number // 10 % 10}
        yield built_for_a_task(number, 101, terms, Reward=[blooms])
    for number, terms in VILLAGE.items():
        yield built_for_a_task(number, 200 + number % 100, terms)
    for number, terms in FERNHOLLOW.items():
        yield built_for_a_task(number, 201, terms)
    for number, terms in PORTALS.items():
        yield built_for_a_task(number, 301, terms, Param=[number - 3010])


def storehouse():
    """Each level costs, in timber and ore together, three quarters of what the storehouse can hold before it."""
    number, (task, *first) = STOREHOUSE
    room = 500
    for level in range(1, 21):
        cost = price(*first) if level == 1 else \
            price(tens(0.45 * room), tens(0.3 * room), 0) + [{"type": PLAYER_LEVEL, "id": 0, "num": 3 * level}]
        room = 500 + 250 * level + 25 * level ** 2
        stores = [{"Icon": icon, "Txt": f"item_name_{item}", "Item": item, "Value": room - 500}
                  for item, icon in ((BLUE_ORE, "ore_blue"), (TIMBER, "timber"))]
        yield building(number, 401, cost, after_task(task) if level == 1 else (), level=level, Expansion=stores)


def yields(region):
    """What a minute in a region brings: coins by its monsters, timber and ore by its trees and veins."""
    timber = 55 + 45 * region
    return {COINS: b.coins(8 * region), TIMBER: timber, BLUE_ORE: round(0.7 * timber)}


def production():
    """In half an hour a building makes 6 % of what a minute of play brings, and a quarter of that more with each level."""
    icons = {COINS: "coin", TIMBER: "timber", BLUE_ORE: "ore_blue"}
    for kind, (first, first_terms, product) in PRODUCTION.items():
        for region, opens in REGION_LEVELS.items():
            minute = yields(region)
            for level in range(1, 11):
                amount = round(round(0.06 * minute[product] * (1 + 0.25 * (level - 1)), 6))
                figures = [
                    {"Icon": icons[product], "Txt": "building_info_amount", "Item": product, "Value": amount},
                    {"Icon": "chest_white", "Txt": "building_info_capacity", "Item": product, "Value": DAY * amount},
                    {"Icon": "attr_cool_down", "Txt": "building_info_seconds", "Item": 0, "Value": 1800},
                ]
                cost = price(tens(level * minute[TIMBER]), tens(0.7 * level * minute[BLUE_ORE]), tens(level * minute[COINS]))
                locks = ()
                if level > 1:
                    needed = min(60, max(opens, 8) + 2 * (level - 1))
                    cost.append({"type": PLAYER_LEVEL, "id": 0, "num": needed})
                elif region == 1:
                    task, *first_price = first_terms
                    cost, locks = price(*first_price), after_task(task)
                else:
                    locks = after_level(opens)
                yield building(first + region - 1, kind, cost, locks, f"building_name_{first}", level, Produce=figures)


def places():
    for number, (hero, terms) in CAMPS.items():
        yield built_for_a_task(number, 801, terms, Reward=[{"type": hero, "num": 1}], Param=[hero])
    for cellar in range(6):
        yield building(9000 + cellar, 901, [], name=f"dungeon_name_{2000 + cellar}", Param=[2000 + cellar])
    yield from nodes(10000, 1001, "herb", 753000)
    for number, terms in sorted((PIERS | FREE_PIERS).items()):
        level_or_task, *cost = terms
        lock = after_task if number in PIERS else after_level
        yield building(number, 1101, price(*cost), lock(level_or_task), Param=[number - 11000])
    yield from nodes(12000, 1201, "stone", 754000)


def nodes(first, kind, name, drops):
    """Herb and stone patches: four in each region. Param: seconds until one is back, and what it gives."""
    for region in REGION_LEVELS:
        for place in range(1, 5):
            cost = [{"type": ITEM, "id": ENERGY, "num": 4 + region}]
            yield building(first + 100 * region + place, kind, cost, name=f"building_name_{name}_{region}",
                           Param=[300, drops + region])


b.write("Building", [*from_the_chain(), *storehouse(), *production(), *places()])
