"""Writes the equipment: nine places, ten tiers, four qualities. Also the pools of random attributes and the bag's rows."""

import balance as b

ATTACK, LIFE, DAMAGE_REDUCTION, CRITICAL_CHANCE, CRITICAL_DAMAGE, EVASION, ATTACK_PERCENT, LIFE_PERCENT = 1, 2, 8, 9, 10, 12, 101, 102
INGOT = 2106
EQUIPPED, EQUIP_TAB, NO_NUMBER, TO_BAG = 6, 3, 2, 8
RING, TALISMAN, EMBLEM = 7, 8, 9

WHITE, BLUE, PURPLE, ORANGE = QUALITIES = (1, 2, 3, 4)
TIERS = range(1, 11)

# Two tiers share a look, the two highest have their own.
LOOKS = ("traveller", "traveller", "iron", "iron", "forest", "forest", "knight", "knight", "arcane", "dragon")

# Rings and talismans are crafted from three of a kind: one has to see which are.
OWN_LOOKS = ("traveller", "wayfarer", "iron", "tempered", "forest", "oakheart", "knight", "royal", "arcane", "dragon")

# place: picture, attribute, value of a white piece at level 0, and for each level
PLACES = {
    1: ("weapon", ATTACK, 5, 1.1),
    2: ("shield", ATTACK, 3, 0.65),
    3: ("armour", LIFE, 110, 22),
    4: ("helmet", LIFE, 72, 14),
    5: ("gloves", ATTACK, 3, 0.5),
    6: ("boots", LIFE, 60, 12),
    RING: ("ring", ATTACK, 3, 0.5),
    TALISMAN: ("necklace", LIFE, 60, 12),
}

STRENGTH = {WHITE: 1, BLUE: 1.3, PURPLE: 1.65, ORANGE: 2}
INGOTS = {WHITE: 4, BLUE: 10, PURPLE: 28, ORANGE: 80}

# What a random attribute is worth, by its own quality, and how often it comes. The rare ones are worth the ingots that it takes to roll them.
RANDOM_SHARE = {WHITE: 0.08, BLUE: 0.13, PURPLE: 0.22, ORANGE: 0.4}
RANDOM_WEIGHT = {WHITE: 500, BLUE: 300, PURPLE: 150, ORANGE: 50}

# Per cents are dearer on later gear: there they multiply more. 10 points are worth one attack or ten life everywhere.
PERCENT_POINTS = 0.3

# An emblem gives nothing but per cents, and one of an earlier tier may give more of them. So all count as if they were of this tier.
EMBLEM_TIER = 5


def level(tier):
    """The player level that a tier is made for."""
    return 6 * (tier - 1) + 1


def attribute(kind, value):
    return [{"attr": kind, "val": value}]


def worth(kind, value, tier):
    return 10 * value if kind == ATTACK else value if kind == LIFE else round(value * (PERCENT_POINTS * tier))


def piece(place, tier, quality):
    if place == EMBLEM:
        picture, kind = "crest", ATTACK_PERCENT
        value, growth = 150 + 50 * (quality - WHITE) + 20 * (tier - 1), 5
        counts_as = EMBLEM_TIER
    else:
        picture, kind, start, rise = PLACES[place]
        value = round((start + rise * level(tier)) * STRENGTH[quality])
        growth = max(1, round(0.03 * value))
        counts_as = tier
    number = 10000 + 1000 * place + 10 * tier + quality
    look = f"{picture}_{LOOKS[tier - 1]}"
    is_crafted = place in (RING, TALISMAN)
    icon = f"{picture}_{OWN_LOOKS[tier - 1]}" if is_crafted else look
    equip = {
        "ID": number, "Desc": f"equip_desc_{look}", "Quality": quality, "Lv": max(1, 6 * (tier - 1)), "Position": place,
        "Score": worth(kind, value, counts_as), "GrowScore": worth(kind, growth, counts_as),
        "BaseAttaribute": attribute(kind, value), "GrowAttaribute": attribute(kind, growth),
        "Rndpro": [] if quality == WHITE else [100 * tier + n for n in range(1, 9)],
        "Decompose": [{"type": INGOT, "num": round(INGOTS[quality] * (1 + 0.2 * (tier - 1)))}],
        "ResetCost": [{"type": INGOT, "num": 10}],
        "Star": (tier + 1) // 2, "Compose": number + 1 if is_crafted and quality < ORANGE else 0,
    }
    item = {
        "ID": number, "Name": f"equip_name_{number // 10}", "Desc": f"equip_desc_{look}", "Icon": icon, "Type": EQUIPPED,
        "Label": EQUIP_TAB, "Quality": quality, "Prompt": NO_NUMBER, "Fly": TO_BAG, "Get": "item_get_equipment",
    }
    return equip, item


def pools(tier):
    """Eight attributes of equal worth; which of them a piece gets is luck."""
    attack = 5 + 1.1 * level(tier)
    life = 110 + 22 * level(tier)
    percent = 10 * attack / (PERCENT_POINTS * tier)
    kinds = ((ATTACK, attack), (LIFE, life), (ATTACK_PERCENT, percent), (LIFE_PERCENT, percent), (CRITICAL_CHANCE, percent),
             (CRITICAL_DAMAGE, 2 * percent), (DAMAGE_REDUCTION, percent), (EVASION, percent))
    for number, (kind, full) in enumerate(kinds, 1):
        row = {"ID": 100 * tier + number}
        for quality in QUALITIES:
            value = max(1, round(full * RANDOM_SHARE[quality]))
            points = worth(kind, value, tier) // (2 if kind == CRITICAL_DAMAGE else 1)
            row |= {f"Prop{quality}": attribute(kind, value), f"Prop{quality}_Score": points,
                    f"Prop{quality}_Weight": RANDOM_WEIGHT[quality]}
        yield row


pieces = [piece(place, tier, quality) for place in range(1, 10) for tier in TIERS for quality in QUALITIES]
b.write("Equip", [equip for equip, _ in pieces])
b.write("Item/equipment", [item for _, item in pieces])
b.write("EquipAttribute", [row for tier in TIERS for row in pools(tier)])
