using System.Numerics;
using Mosslight.Engine;

/// <summary>One stage of a dungeon: a room with what lives and grows in it. It is cleared when nothing is left.</summary>
public class DungeonMapItem : GameBehaviour
{
    readonly List<MonsterCreator> _monster_creator = [];
    readonly List<MapResourceCreator> _mapresource_creator = [];

    /// <summary>Where the heroes enter the room.</summary>
    [Bound] SceneObject _init_pos = null!;

    /// <summary>The colour that is seen beyond the room's walls.</summary>
    [Bound] public Colour Outside { get; set; }

    /// <summary>The room's place in the dungeon, from 0 on.</summary>
    public int MapIndex { get; set; }
    public Action<DungeonMapItem>? ActionClearMonster { get; set; }
    public Vector2 HeroPosition => _init_pos.WorldPosition;

    protected override void Started()
    {
        Object.GetAll(_monster_creator);
        Object.GetAll(_mapresource_creator);
        foreach (var creator in _monster_creator)
        {
            creator.DisableRevive();
            creator.ActionClearMonster = MonsterCreatorClear;
        }
        foreach (var creator in _mapresource_creator)
        {
            creator.DisableRevive();
            creator.ActionClearResource = MapResourceCreatorClear;
        }
    }

    public bool IsInitMonsters() => _monster_creator.TrueForAll(static creator => creator.IsInit);

    /// <summary>Makes the monsters as strong as the dungeon wants them, and gives them its loot in place of their own.</summary>
    public void UpdateMonsterAttribute(IReadOnlyDictionary<int, DataDungeonMonsterConf> configuration)
    {
        foreach (var creator in _monster_creator)
            foreach (var monster in creator.Monsters.Values)
            {
                monster.DropList.Clear();
                if (!configuration.TryGetValue(monster.ConfigID, out var row)) continue;
                monster.MonsterAttribute.UpdateOriginAtk(row.attribute);
                monster.MonsterAttribute.UpdateOriginLife(row.attribute);
                monster.UI.UpdateFullHp(monster.MonsterAttribute.Life);
                monster.DropList.Add(row.drop);
            }
    }

    public void CheckClear()
    {
        if (_monster_creator.Exists(static creator => creator.IsMonsterLive)) return;
        if (_mapresource_creator.Exists(static creator => creator.IsHasLive)) return;
        ActionClearMonster?.Invoke(this);
    }

    public void MonsterCreatorClear(MonsterCreator creator) => CheckClear();
    public void MapResourceCreatorClear(MapResourceCreator creator) => CheckClear();
}
