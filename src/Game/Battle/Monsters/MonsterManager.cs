using System.Numerics;
using Mosslight.Engine;

/// <summary>Makes the scene's monsters, and knows the places where they live.</summary>
public class MonsterManager : ZRSingletonInScene<MonsterManager>
{
    readonly List<MonsterCreator> _active_creator = [];

    /// <summary>All monsters of the scene. Those that a game mode makes belong to no spawn point.</summary>
    readonly List<MonsterCon> made = [];
    readonly Dictionary<int, MonsterCon> _dic_task_boss_for_revive = [];

    [Bound] string _monster_prefab_path = "Monster";

    /// <summary>Whether the scene is ready for monsters from its first frame on. Game modes set <see cref="IsCanAddMonster"/> themselves.</summary>
    [Bound] bool IsAddInStart { get; set; }

    /// <summary>Whether monsters may come. Spawn points wait for that.</summary>
    public bool IsCanAddMonster { get; set; }

    public IReadOnlyList<MonsterCreator> ActiveCreator => _active_creator;

    /// <summary>The bosses that main tasks lead to, by the id of their kind.</summary>
    public IReadOnlyDictionary<int, MonsterCon> DicTaskBossForRevie => _dic_task_boss_for_revive;

    protected override void Started()
    {
        Listen(GEventKey.E_ARCHER_TOWER_START, () => _active_creator.ForEach(c => c.SetInArcherTower()));
        Listen(GEventKey.E_ARCHER_TOWER_END, () => _active_creator.ForEach(c => c.SetOutArcherTower()));
        Listen<int>(GEventKey.E_TASK_MAIN_UPDATE_BOSS, ReviveTaskBoss);
        if (IsAddInStart) IsCanAddMonster = true;
    }

    /// <summary>Makes a monster as soon as its templates are loaded, and passes it to the callback.</summary>
    public void CreateMonster(int id, Vector2 position, SceneObject parent, Action<MonsterCon>? callback = null) =>
        GAAAssetUtil.Instance.Prefab(_monster_prefab_path, monster => GConfigData.Instance.DMonster.Model(id, model =>
        {
            if (model == null || !this.Alive() || !parent.Alive()) return;
            var one = monster.Copy<MonsterCon>(parent);
            one.Init(id, position, model);
            made.RemoveAll(static monster => !monster.Alive());
            made.Add(one);
            if (GConfigData.Instance.DataPath.IsContainBoss(id)) _dic_task_boss_for_revive[id] = one;
            callback?.Invoke(one);
        }));

    public void AddActiveCreator(MonsterCreator creator)
    {
        if (!_active_creator.Contains(creator)) _active_creator.Add(creator);
    }

    public void DeleteActiveCreator(MonsterCreator creator) => _active_creator.Remove(creator);

    /// <summary>Takes all buffs from the monsters when the battle is over, so that nothing hurts them any more.</summary>
    public void ClearAllBuff()
    {
        foreach (var monster in made)
            if (monster.Alive()) monster.Buff.ClearBuffs();
    }

    public void AllInvincible()
    {
        foreach (var monster in made)
            if (monster.Alive()) monster.Buff.MakeInvincible();
    }

    void ReviveTaskBoss(int task)
    {
        int boss = GConfigData.Instance.DTask.InfoMain(task).TargetKey;
        if (_dic_task_boss_for_revive.TryGetValue(boss, out var monster) && monster is { IsDie: true }) monster.Revive();
    }
}
