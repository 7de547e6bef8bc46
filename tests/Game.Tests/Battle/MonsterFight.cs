using System.Numerics;
using Mosslight.Engine;

/// <summary>A fight of one monster against heroes who only stand there, and a record of what a player sees and hears of it.</summary>
sealed class MonsterFight
{
    /// <summary>How long after the monster's fall the record goes on, in seconds: by then nothing may be left of it.</summary>
    const int Aftermath = 5;

    /// <summary>The heroes' priority: no monster makes them step aside. Their own would depend on what else has run before.</summary>
    const int Standing = 1;

    /// <summary>Where the heroes stand, one after another: to the left, to the right, and round the monster's first place.</summary>
    static readonly Vector2[][] stands =
    [
        [new(-1.2f, -3.2f), new(-2.4f, -3.8f), new(-3.6f, -3.2f)],
        [new(1.2f, -3.2f), new(2.4f, -3.8f), new(3.6f, -3.2f)],
        [new(-1.1f, 1.2f), new(0.9f, 0.6f), new(1.2f, 2)],
    ];

    static readonly DataBuffType[] kindsOfBuffs = Enum.GetValues<DataBuffType>();

    readonly MonsterBossTests.Field field;
    readonly MonsterCon monster;
    readonly SceneObject stage;
    readonly BattleActor[] heroes;
    readonly Vector2[] at;
    readonly int attack, heard;
    readonly SortedDictionary<string, SortedDictionary<string, int>> record = new(StringComparer.Ordinal);
    readonly HashSet<(BattleActor, DataBuffType)> buffs = [];
    HashSet<SceneObject> things = [], worn = [];
    string clip = "";
    Vector2 place;
    float way, thrust;
    int unhealed;
    bool isHidden;

    public MonsterFight(MonsterBossTests.Field field, int kind)
    {
        this.field = field;
        heroes = [.. field.Heroes.Cast<BattleActor>().OrderBy(static hero => hero.InstanceID)]; // each has his place
        at = new Vector2[heroes.Length];
        foreach (var hero in heroes)
        {
            hero.Pause();
            hero.MoveCon.UpdateAvoidancePriority(Standing);
            hero.InfiniteBloodVolume = true; // some blows would fell anybody
        }
        field.Step(MonsterBossTests.Field.Second); // the last shots have landed
        monster = field.Bring(kind);
        (stage, attack, place, heard) = (monster.Object.Parent!, monster.Attribute.Atk, monster.WorldPosition, field.Heard.Count);
    }

    /// <summary>Lets the monster fight for some seconds. In the middle of that it is badly wounded, and at the end it falls.</summary>
    public void Run(int seconds)
    {
        const int second = MonsterBossTests.Field.Second;
        int end = seconds * second;
        ZREvents.Instance.AddAction(TipInScene.E_TEXT_TIP, Read);
        Note("turns", "its back", 0);
        for (int i = 0; i < end + Aftermath * second; i++)
        {
            if (i % second == 0) PlaceHeroes(stands[Math.Min(i * stands.Length / end, stands.Length - 1)]);
            if (i == end / 2) monster.UI.SetCurrentHp(monster.UI.FullHP / 5);
            else if (i == end) monster.Die();
            else if (i % (second / 2) == 0) monster.BeAttack(1, false);
            field.Step(1);
            Look();
        }
        ZREvents.Instance.DeleteAction(TipInScene.E_TEXT_TIP, Read);
        Note("walks", "1 unit", (int)way);
        if (thrust > 0.5f) Note("thrusts heroes", "1 unit", (int)MathF.Ceiling(thrust));
        if (unhealed > 0) Note("keeps from healing", "1 s", unhealed / second);
        foreach (var thing in things)
        {
            Note("leaves", thing.Name);
            thing.DestroyNow();
        }
    }

    public IEnumerable<string> Tell()
    {
        foreach (var (fact, all) in record) yield return $"{fact} {string.Join(", ", all.Select(static one => $"{one.Value} x {one.Key}"))}";
        string[] unused = [.. monster.AnimationCon.SpineAnimation.Puppet!.Recipe.Clips.Select(Clip).Except(record["plays"].Keys).Except(["move", "idle"])];
        if (unused.Length > 0) yield return "never plays " + string.Join(", ", unused);
        yield return "sounds like " + string.Join(", ", field.Heard.Skip(heard).Distinct().Order(StringComparer.Ordinal));
    }

    /// <summary>The name of a clip without the side to which the monster turns in it, which is up to chance.</summary>
    static string Clip(string name) => name.Replace("_left", "", StringComparison.Ordinal).Replace("_right", "", StringComparison.Ordinal);

    void Note(string fact, string what, int times = 1)
    {
        if (!record.TryGetValue(fact, out var all)) record[fact] = all = new(StringComparer.Ordinal);
        all[what] = all.GetValueOrDefault(what) + times;
    }

    void PlaceHeroes(Vector2[] places)
    {
        for (int i = 0; i < heroes.Length; i++)
        {
            heroes[i].SetPosition(places[i]);
            at[i] = heroes[i].WorldPosition;
        }
    }

    /// <summary>Notes a number that floats up: the damage as a share of the monster's attack or, for what costs a part of his life, of the hero's life.</summary>
    void Read(object? tip)
    {
        var text = (TipInScene.TextInfo)tip!;
        if (text.Type == TipInSceneType.AddHp && text.Owner == monster.InstanceID) Note("heals itself", "some life");
        if (text.Type is not (TipInSceneType.Damage or TipInSceneType.Critical) || !heroes.Any(hero => hero.InstanceID == text.Owner)) return;
        Note("hurts", text.Share > 0.005f ? $"{text.Share * 100:0}% of life" : $"{100f * text.Value / attack:0}%");
    }

    void Look()
    {
        LookAtThings();
        for (int i = 0; i < heroes.Length; i++)
        {
            LookAtBuffs("brings", heroes[i]);
            thrust += Vector2.Distance(at[i], heroes[i].WorldPosition);
            at[i] = heroes[i].WorldPosition;
        }
        if (heroes.Any(static hero => hero.DisableAddHp)) unhealed++;
        if (!monster.Alive()) return;
        LookAtBuffs("gets", monster);
        bool wasHidden = isHidden;
        isHidden = !monster.AnimationCon.Get<SkeletonRenderer>()!.Enabled;
        if (isHidden && !wasHidden) Note("gets", "out of sight");
        way += Vector2.Distance(place, monster.WorldPosition);
        place = monster.WorldPosition;
        string now = monster.AnimationCon.IsInAttack || monster.IsDie ? monster.ReturnName : "";
        if (now != clip && now != "")
        {
            Note("plays", Clip(now));
            if (monster.SkillCon.AttackTarget is { } target && (target.WorldPosition.X - place.X) * monster.AnimationCon.ScaleX < -0.3f) Note("turns", "its back");
        }
        clip = now;
    }

    /// <summary>Notes what has appeared on the field, such as warnings, shots and helpers, and on bodies, such as stars round a head.</summary>
    void LookAtThings()
    {
        var (present, carried) = (new HashSet<SceneObject>(), new HashSet<SceneObject>());
        foreach (var parent in new[] { EffectManager.Instance.Object, BulletManager.Instance.Object, stage }) LookIn(parent, "shows", things, present);
        foreach (var hero in heroes) LookIn(hero.AnimationNode, "heroes wear", worn, carried);
        if (monster.Alive()) LookIn(monster.AnimationNode, "wears", worn, carried);
        (things, worn) = (present, carried);
    }

    /// <summary>Notes what is in some place now and was not there before. The monster's helpers only stand there.</summary>
    void LookIn(SceneObject? parent, string fact, HashSet<SceneObject> before, HashSet<SceneObject> now)
    {
        for (int i = 0; i < parent?.ChildCount; i++)
        {
            var thing = parent.Child(i);
            bool isLost = thing.WorldPosition == default; // nobody ever is in the very middle of the world
            if (!thing.Active || thing == monster.Object || (thing.Get<HitMark>() != null && !isLost)) continue;
            now.Add(thing);
            if (thing.Get<MonsterCon>() is { IsPaused: false } helper) helper.Pause();
            if (!before.Contains(thing)) Note(isLost ? "misplaces" : fact, thing.Name);
        }
    }

    void LookAtBuffs(string fact, BattleActor actor)
    {
        foreach (var kind in kindsOfBuffs)
            if (!actor.IsHasBuff(kind)) buffs.Remove((actor, kind));
            else if (buffs.Add((actor, kind))) Note(fact, kind.ToString());
    }
}
