"""Writes the Wishing Tree and the gems: two wishes for each player level, eight kinds of gem with ten levels each."""

import balance as b

ATTACK, LIFE, DAMAGE_REDUCTION, ATTACK_PERCENT, LIFE_PERCENT = 1, 2, 8, 101, 102
COINS, BLUE_ORE, BLOOM = 2001, 2100, 2108

NORMAL, ADVANCED = 1, 2
# The kinds 1, 2 and 9 stand for features that open with the main tasks.
ATTRIBUTE, TREASURE, EXPERIENCE, TAVERN, SEAT, DIAMONDS = range(3, 9)

WISHES = {  # attribute: its text and picture
    ATTACK: "attack", LIFE: "life", ATTACK_PERCENT: "attack_percent", LIFE_PERCENT: "life_percent",
}

# id: player level, what it opens, how much of it (per cents in ten-thousandths, times in seconds), picture
ADVANCED_WISHES = {
    1001: (7, SEAT, 1, "ft_hero_team"),
    1002: (14, SEAT, 1, "ft_hero_team"),
    1007: (18, TREASURE, 1, "ft_treasure_chamber"),
    1010: (20, TAVERN, 600, "ft_tavern"),
    1009: (22, EXPERIENCE, 500, "exp"),
    1003: (24, SEAT, 1, "ft_hero_team"),
    1012: (28, DIAMONDS, 500, "diamond"),
    1008: (30, TREASURE, 1, "ft_treasure_chamber"),
    1011: (34, TAVERN, 600, "ft_tavern"),
}

# The gems' page shows the sum of these attributes and has no line for the critical ones.
GEMS = (  # kind, quality, attribute, gain a level in ten-thousandths
    ("aquamarine", 1, LIFE_PERCENT, 15), ("topaz", 1, DAMAGE_REDUCTION, 15),
    ("sapphire", 2, LIFE_PERCENT, 22), ("emerald", 2, ATTACK_PERCENT, 22),
    ("amethyst", 3, DAMAGE_REDUCTION, 30), ("opal", 3, LIFE_PERCENT, 30),
    ("ruby", 4, ATTACK_PERCENT, 40), ("amber", 4, DAMAGE_REDUCTION, 40),
)
GEM_LEVELS = 10
RUNE, MATERIAL_TAB, NUMBER, TO_BAG = 11, 2, 3, 8


def wish_cost(level, blooms):
    return [{"type": COINS, "num": round(round(60 + 16 * level ** 1.7), -1)}, {"type": BLOOM, "num": blooms}]


def gains(level):
    """Flat gains on odd levels, per cents on even ones; before level 12 per cents would be too small to feel."""
    if level % 2:
        return (ATTACK, 3), (LIFE, 80)
    return ((ATTACK, 2), (LIFE, 40)) if level < 12 else ((ATTACK_PERCENT, 50), (LIFE_PERCENT, 50))


def wishes():
    """Each wish waits for the one before it. Even levels are drawn from right to left, so the path winds up the tree."""
    for level in range(1, 61):
        for number, (attribute, value) in enumerate(gains(level), 2 * level - 1):
            text = WISHES[attribute]
            yield {
                "ID": number, "WishType": NORMAL, "PlayerLevel": level,
                "PreCondition": [{"ID": number - 1, "LV": 1}] if number > 1 else [],
                "Desc": f"wish_desc_{text}", "Name": f"wish_name_{text}", "Icon": f"attr_{text}", "Level": 1,
                "RewardType": ATTRIBUTE, "Param_1": attribute, "Param_2": value, "Cost": wish_cost(level, 3 + level // 2),
            }
    for number, (level, opens, amount, picture) in ADVANCED_WISHES.items():
        yield {
            "ID": number, "WishType": ADVANCED, "PlayerLevel": level, "PreCondition": [],
            "Desc": f"wish_desc_{number}", "Name": f"wish_name_{number}", "Icon": picture, "Level": 1,
            "RewardType": opens, "Param_1": 0, "Param_2": amount, "Cost": wish_cost(level, 3 * (3 + level // 2)),
        }


def gems():
    for kind, (name, quality, attribute, gain) in enumerate(GEMS, 1):
        for level in range(1, GEM_LEVELS + 1):
            number = 4000 + 100 * kind + level
            gem = {
                "ID": number, "Quality": quality, "Lv": level, "Attr": [{"attr": attribute, "val": gain * level}],
                "Compose": number + 1 if level < GEM_LEVELS else 0,
                "CostGem": [], "CostItem": [],
            }
            if level > 1:
                gem["CostGem"] = [{"ID": number - level + 1, "Value": level - 1}]
                gem["CostItem"] = [{"ID": BLUE_ORE, "Value": round(10 * (level - 1) ** 1.4) * 10}]
            size = 1 if level < 4 else 2 if level < 8 else 3
            item = {
                "ID": number, "Name": f"item_name_{number}", "Desc": f"item_desc_{name}", "Icon": f"gem_{name}_{size}",
                "Type": RUNE, "Label": MATERIAL_TAB, "Quality": quality, "Show": True, "Prompt": NUMBER, "Fly": TO_BAG,
                "Get": "item_get_gem" if level == 1 else "item_get_gem_upgraded",
            }
            yield gem, item


grown = list(gems())
b.write("GoddessWish", list(wishes()))
b.write("Gem", [gem for gem, _ in grown])
b.write("Item/gems", [item for _, item in grown])
