using System.Text.RegularExpressions;

/// <summary>Checks the tables of heroes, monsters, skills, buffs and relics, and of the modes in which they fight.</summary>
public sealed partial class BattleRules(TableSources tables) : TableRules(tables)
{
    const int Hundred = 10000; // per cent
    const int OpeningHero = 401;
    const int FirstRelic = 6000;

    /// <summary>The names of all values that skills of heroes, monsters and towers read. One by another name is ignored.</summary>
    static readonly HashSet<string> values = [.. typeof(DataSkill).Assembly.GetTypes().Append(typeof(DataMonsterLitterSkill))
        .Where(static type => type.Name.StartsWith("Data")).SelectMany(static type => type.GetFields()).Select(static field => field.Name)];

    public override void Check()
    {
        Each<DataHeroItem>(r => r.ID, HeroRow);
        Each<DataHeroUpgradeItem>(r => r.Level, r => Rewards(r.Cost));
        Each<DataHeroStarItem>(r => r.StarLevel, r =>
        {
            Must(r.Skill.Length == 2, "Skill needs the levels of both skills");
            Holds<HeroStarAddition>(r.Additon);
        });
        Each<DataHeroEffectItem>(r => r.ID, r => Text(r.Effect, (int)r.Type <= 4 ? 1 : 0));
        Each<DataPubItem>(r => r.Hero, r => Hero(r.Hero));
        Whole<DataPubItem>(rows => Must(rows.Exists(r => r.Bonus > 0), "some heroes need a Bonus for the lucky counter"));
        Each<DataSkillItem>(r => r.ID, r =>
        {
            if (r.Name != "") Text(r.Name);
            if (r.Desc != "") Text(r.Desc);
            HoldsObject(r.Param);
            foreach (Match value in NamedValue().Matches(r.Param)) Must(values.Contains(value.Value), $"no skill knows the value '{value.Value}'");
            foreach (Match named in NamedBuff().Matches(r.Param)) Buff(int.Parse(named.Groups[2].Value), named.Groups[1].Value);
        });
        Each<DataBuffItem>(r => r.ID, BuffRow);
        Each<DataAttributeItem>(r => r.ID, r => Text(r.Name));
        Complete<DataAttributeItem, DataAttributeType>(r => r.ID);
        Each<DataMonsterItem>(r => r.ID, MonsterRow);

        Each<DataDropItem>(r => r.ID, DropRow);
        Whole<DataDropItem>(rows => DropsEnd(rows));

        Each<DataTowerItem>(r => $"{r.Type} {r.Floor}", r =>
        {
            foreach (var hero in r.Heros) Hero(hero.ID);
            foreach (var monster in r.Monsters) Monster(monster.ID);
            Must(r.Heros.Count + r.Monsters.Count > 0, "nobody fights on this floor");
            Must(r.Heros.All(h => h.Pos > 0) && r.Monsters.All(m => m.Pos > 0), "Pos counts from 1");
            Must(r.Time > 0, "Time is missing");
            Rewards(r.Rewards);
        });
        Whole<DataTowerItem>(rows =>
        {
            foreach (var type in Enum.GetValues<DataTowerType>())
            {
                DataTowerItem[] floors = [.. rows.Where(r => r.Type == type).OrderBy(r => r.Floor)];
                Must(floors.Length >= 10 && floors.Select(r => r.Floor).SequenceEqual(Enumerable.Range(1, floors.Length)),
                    $"the {type} tower needs ten floors or more, from 1 without gaps");
                foreach (var (below, above) in floors.GroupBy(Foes).SelectMany(same => same.Zip(same.Skip(1))))
                    Must(above.Floor - below.Floor >= 7, $"the foes on floor {below.Floor} of the {type} tower wait again on floor {above.Floor}");
            }

            static string Foes(DataTowerItem r) => string.Join(' ', r.Heros.Select(h => h.ID).Concat(r.Monsters.Select(m => m.ID)).Order());
        });
        Each<DataDailyChallengeItem>(r => $"{r.Type} {r.Level}", r =>
        {
            if (r.HpLose > 0) Drop(r.Reward);
            Must(r.DropDisplay.Count > 0, "DropDisplay needs the reward to show");
            foreach (var reward in r.DropDisplay) Item(reward.type);
        });
        Each<DataDungeonItem>(r => r.ID, DungeonRow);
        Whole<DataDungeonItem>(rows => Must(rows.Where(r => r.Series > 1).GroupBy(r => r.Series).Count() > 1,
            "the list needs two series or more beside the first"));
        Each<DataDungeonScoreItem>(r => r.Target, r => Rewards(r.Reward));
        Each<DataGoddessDefenseItem>(r => r.Wave, r =>
        {
            Must(r.CD > 0, "CD must be above 0");
            foreach (var group in r.Monsters) Monster(group.ID);
        });
        Each<DataAbyssItem>(r => r.Wave, r =>
        {
            Text(r.Name);
            Drop(r.Drop);
            Must(r.Boss.Count > 0 && r.Time > 0, "a boss and a time are needed");
            foreach (int boss in r.Boss) Monster(boss);
            foreach (int item in r.Show) Item(item);
        });
        Each<DataGuildIBossRewardItem>(r => r.ID, r => Drop(r.Reward));
        Whole<DataGuildIBossRewardItem>(rows => Must(rows.Zip(rows.Skip(1)).All(p => p.First.Damage < p.Second.Damage),
            "Damage must rise from box to box"));

        Relics();
    }

    void HeroRow(DataHeroItem hero)
    {
        Text(hero.Name);
        Item(hero.ID, "its card");
        Item(hero.Fragments, "Fragments");
        Must(hero.Skill1.Count == 3 && hero.Skill2.Count == 3, "both skills need an id for each of three levels");
        Must(hero.ID != OpeningHero || hero.Hide == 1, "she appears in the opening only and must be hidden");
        Skill(hero.BaseAtk, "BaseAtk");
        foreach (int skill in hero.Skill1.Concat(hero.Skill2)) Skill(skill);
        foreach (int talent in hero.HeroEffect) Refers<DataHeroEffectItem>(talent, r => r.ID, "HeroEffect");
    }

    void MonsterRow(DataMonsterItem monster)
    {
        Text(monster.Name);
        Must(monster.Damage > 0, "a monster with Damage 0 never fights");
        Must(monster.HP > 0 && monster.PrefabPath != "", "HP and PrefabPath are needed");
        foreach (int skill in new[] { monster.AttackId, monster.Skiil1, monster.Skiil2 })
            if (skill != 0) Skill(skill);
        foreach (int drop in monster.Drops) Drop(drop);
        foreach (int buff in monster.ImmunityBuff) Buff(buff);
    }

    void BuffRow(DataBuffItem buff)
    {
        Text(buff.Name);
        Text(buff.Desc);
        Must(buff.ID > 19 || (int)buff.Type == buff.ID, "rows 1 to 19 have the kind of their number");
        switch (buff.Type)
        {
            case DataBuffType.Burn: Holds<DataBuffBurn>(buff.Param); break;
            case DataBuffType.Frostbite:
                if (Holds<DataBuffFrostbite>(buff.Param) is { RelationBuff: > 0 } frost) Buff(frost.RelationBuff, "RelationBuff");
                break;
            case DataBuffType.Poisoning: Holds<DataBuffPoisoning>(buff.Param); break;
            case DataBuffType.Bleeding: Holds<DataBuffBleeding>(buff.Param); break;
            case DataBuffType.Damnation: Holds<DataBuffDamnation>(buff.Param); break;
            case DataBuffType.AttributeChanges:
                Must(Holds<DataBuffAttributeChanges>(buff.Param)?.Attribute.Count > 0, "Param needs an attribute");
                break;
            case DataBuffType.ContinuousTreatment: Holds<DataBuffContinuousTreatment>(buff.Param); break;
            case DataBuffType.Weakness: Holds<DataBuffWeakness>(buff.Param); break;
            case DataBuffType.ReduceDamageHalo: Holds<DataBuffReduceDamageHalo>(buff.Param); break;
            case DataBuffType.Immune: Holds<DataBuffImmune>(buff.Param); break;
            case DataBuffType.BleedingPercentage: Holds<DataBuffBleedingPercentage>(buff.Param); break;
            default: Must(buff.Param is "{}" or "", "this kind takes no Param"); break;
        }
    }

    void DropRow(DataDropItem drop)
    {
        Must(drop.ID != 7, "7 marks the boss's chest and must have no row");
        Must(drop.Type is DDropType.Alone or DDropType.Random || drop.Relation.Count > 0, "Type must be 1 or 2");
        foreach (var reward in drop.Reward)
        {
            Item(reward.type);
            Must(reward.min <= reward.max && reward.max > 0, $"item {reward.type}: min is above max, or both are 0");
            Must(drop.Type != DDropType.Alone || reward.rate <= Hundred, $"item {reward.type}: a chance above 100 %");
        }
        foreach (int related in drop.Relation) Drop(related, "Relation");
    }

    // Boxes count too: one that drops itself would open for ever.
    void DropsEnd(List<DataDropItem> rows)
    {
        var drops = rows.GroupBy(r => r.ID).ToDictionary(g => g.Key, g => g.First());
        var boxes = Tables.Rows<DataItemItem>().Where(i => i.Type == DItemType.Box).GroupBy(i => i.ID)
            .ToDictionary(g => g.Key, g => g.First().Use);
        var done = new HashSet<int>();
        foreach (int id in drops.Keys) Walk(id, []);

        void Walk(int id, HashSet<int> above)
        {
            if (done.Contains(id) || !drops.TryGetValue(id, out var drop)) return;
            if (!above.Add(id))
            {
                Must(false, $"{id} leads back to itself");
                return;
            }
            foreach (int next in drop.Relation) Walk(next, above);
            foreach (var reward in drop.Reward)
                if (boxes.TryGetValue(reward.type, out int inside)) Walk(inside, above);
            above.Remove(id);
            done.Add(id);
        }
    }

    void DungeonRow(DataDungeonItem dungeon)
    {
        Text(dungeon.Name);
        Must(dungeon.Prefab.Count > 0 && dungeon.Prefab.All(p => p.Map.Count > 0), "every stage needs a map");
        Must(dungeon.Series == 1 || dungeon.Cost.Count > 0 && dungeon.Unlock.Count > 0, "Cost and Unlock are shown and needed");
        Rewards(dungeon.Cost);
        foreach (int item in dungeon.Show) Item(item);
        foreach (var monster in dungeon.MonsterConf)
        {
            Monster(monster.type);
            if (monster.drop != 0) Drop(monster.drop);
            Must(monster.attribute > 0, $"monster {monster.type} has no strength");
        }
        foreach (var hero in dungeon.HeroSupport) Hero(hero.value);
    }

    void Relics()
    {
        Each<DataHallowsItem>(r => r.ID, r =>
        {
            Text(r.Name);
            Item(r.ID, "the relic itself");
            Text(r.AttributeDesc, 1);
            Text(r.EffectDesc, 1);
            Must(r.Refinebute.Length == 2 && r.RefineAttribute.Length == 2, "Refinebute and RefineAttribute take two numbers");
            Refers<DataAttributeItem>(r.Refinebute[0], a => (int)a.ID, "Refinebute");
            Must(r.RefineType == 1 && r.UpgradeType == 2, "RefineType is 1 and UpgradeType 2");
            int stars = Tables.Rows<DataHallowsDevelopItem>().Count(d => d.Type == 2);
            Must(stars == 0 || r.Effect.Length == stars + 1, $"Effect needs an id for every star from 0 to {stars}");
            foreach (int effect in r.Effect)
            {
                Refers<DataHallowsEffectItem>(effect, e => e.ID, "Effect");
                int relic = Tables.Rows<DataHallowsEffectItem>().Find(e => e.ID == effect)?.Type + FirstRelic - 1 ?? r.ID;
                Must(relic == r.ID, $"effect {effect} has the Type of relic {relic}");
            }
        });
        Complete<DataHallowsItem, DataHallowsType>(r => (DataHallowsType)r.ID);
        Whole<DataHallowsDevelopItem>(rows => Must(rows.Exists(r => r.Type == 1) && rows.Exists(r => r.Type == 2),
            "refine levels (type 1) and stars (type 2) are needed"));
        Each<DataHallowsDivinationItem>(r => r.Hallows, r => Refers<DataHallowsItem>(r.Hallows, h => h.ID, "Hallows"));
        Each<DataHallowsEffectItem>(r => r.ID, r =>
        {
            if (r.Param3 != "") HoldsObject(r.Param3);
        });
        RelicAttributesDiffer();
    }

    // Of two relics with a bonus for one attribute only one would count.
    void RelicAttributesDiffer() => Whole<DataHallowsEffectItem>(rows =>
    {
        var relics = new[] { DataHallowsType.LuckyDice, DataHallowsType.FlyingLegBoots, DataHallowsType.SmartCode };
        var owners = new Dictionary<DataAttributeType, int>();
        foreach (var row in rows.Where(r => relics.Contains((DataHallowsType)(r.Type + FirstRelic - 1))))
            foreach (var attribute in AttributesOf(row))
            {
                Must(owners.GetValueOrDefault(attribute, row.Type) == row.Type, $"{row.ID} shares {attribute} with another relic");
                owners[attribute] = row.Type;
            }
    });

    IEnumerable<DataAttributeType> AttributesOf(DataHallowsEffectItem row) =>
        row.Type + FirstRelic - 1 == (int)DataHallowsType.SmartCode
        ? [Holds<BuffAttributeBonus>(row.Param3, isStrict: false)!.Attribute]
        : Holds<HallowsEffectParame3_Attribute_Sub>(row.Param3)!.Attribute.Select(a => a.Attribute);

    /// <summary>A buff among the values of a skill, such as "Buff2": 11033. The number 0 stands for none.</summary>
    [GeneratedRegex(@"""(\w*[Bb]uff\d?)"":\s*([1-9]\d*)\s*[,}]")]
    private static partial Regex NamedBuff();

    [GeneratedRegex(@"\w+(?="":)")]
    private static partial Regex NamedValue();
}
