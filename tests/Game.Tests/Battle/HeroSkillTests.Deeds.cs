using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Mosslight.Engine;

/// <summary>
/// Lets every hero strike once and cast each skill once among the same friends and foes, and compares what becomes of them with HeroDeeds.txt, where it
/// stands below what the skill promises.
/// </summary>
public sealed partial class HeroSkillTests
{
    /// <summary>
    /// The share by which a time may differ from the file, as a frame more or less does not matter. Those who fare nearly alike share a line.
    /// </summary>
    const float Leeway = 0.1f, NearlyAlike = 0.2f;

    const int LookEvery = 5;
    readonly List<Skeleton> drawings = [];

    /// <summary>A die that always falls the same way, so that the throws before do not matter.</summary>
    sealed class Die(double share) : Random
    {
        protected override double Sample() => share;
    }

    /// <summary>With a low throw comes what happens now and then, though nothing is critical.</summary>
    static readonly Die high = new(0.8), low = new(0.15);

    [Fact]
    public void Skills_do_what_they_promise()
    {
        var language = GConfigData.Instance.DLanguage;
        var told = new List<string>();
        var clock = game.Driver.Runtime.Clock;
        var usual = clock.Random;
        try
        {
            foreach (int id in GConfigData.Instance.DHero.AllHeros().Order())
            {
                told.Add(language.GetString(GConfigData.Instance.DHero.Info(id).Name));
                foreach (var (level, die) in (ReadOnlySpan<(int, Die)>)[(1, high), (3, low)])
                {
                    clock.Random = die;
                    told.Add(die == high ? "  a blow" : "  a lucky blow at level 3");
                    Perform(id, level, null, told);
                    Perform(id, level, static skills => skills.First, told);
                    Perform(id, level, static skills => skills.Second, told);
                }
            }
        }
        finally { clock.Random = usual; }
        Written.Check("Game.Tests/Battle/HeroDeeds.txt", told, static (now, then) => IsLike(now, then, Leeway, Time));
    }

    void Perform(int id, int level, Func<RoleSkill, SkillSlot>? choose, List<string> told)
    {
        var hero = Hero(id, level);
        var slot = choose?.Invoke(hero.SkillCon);
        slot?.MakeReady();
        if (slot is { IsReady: false })
        {
            Dispose();
            return;
        }
        if (slot != null) told.Add("  " + GConfigData.Instance.DLanguage.GetString(GConfigData.Instance.DSkill.Info(slot.ID).Desc));
        var friend = Friend(-0.8f, -1);
        friend.BeAttack(Plenty / 4, false);
        float room = hero.SkillCon.AttackDistance > 3 ? 1.2f : 0; // from too near, a shot ends in the ground
        (string Name, RoleCon Role)[] all =
        [
            ("the hero", hero), ("weak friend", friend), ("far friend", Friend(-3, 1)),
            ("first foe", Foe(1 + room)), ("next in line", Foe(2.1f + room)), ("beside", Foe(0.9f + room, -1.3f)),
            ("at his back", Foe(-1.5f - room)), ("far foe", Foe(3.6f + room, -0.4f)),
        ];
        var places = Array.ConvertAll(all, static one => one.Role.WorldPosition);
        foreach (var (_, role) in all) role.Buff.ImmunityBuff = [];
        if (level > 1) // then he has done it before
        {
            Watch(hero, Witnesses());
            for (int i = 0; i < all.Length; i++)
            {
                all[i].Role.Buff.ClearBuffs();
                all[i].Role.SetPosition(places[i]);
            }
            game.Driver.Step(2);
            slot?.MakeReady();
            hero.Resume();
        }
        Witness[] Witnesses() => Array.ConvertAll(all, one => new Witness(one.Name, one.Role, hero));

        game.Heard.Clear();
        var (before, witnesses) = (Pictures(), Witnesses());
        var seen = Watch(hero, witnesses, () =>
        {
            if (slot != null) told.Add(slot.BlowsLeft > 0 ? $"    again after {slot.BlowsLeft} blows" : $"    again after {MathF.Ceiling(slot.SecondsLeft)} s");
        });
        var groups = new List<(string Names, string Fate)>();
        foreach (var witness in witnesses)
        {
            if (witness.Tells is not { Length: > 0 } fate) continue;
            int same = groups.FindIndex(group => IsLike(fate, group.Fate, NearlyAlike, Number));
            if (same < 0) groups.Add((witness.Name, fate));
            else groups[same] = ($"{groups[same].Names}, {witness.Name}", groups[same].Fate);
        }
        told.AddRange(groups.Select(static group => $"    {group.Names}: {group.Fate}"));
        seen.ExceptWith(before);
        told.Add($"    {(seen.Count > 0 ? $"seen {string.Join(' ', seen)}, " : "")}heard {string.Join(' ', game.Heard.Distinct().Order())}");
        hero.Buff.ClearBuffs(); // in his pause they would never end
        game.Driver.Step(2);
        if (Pictures().Except(before).ToList() is { Count: > 0 } left) told.Add($"    not gone: {string.Join(' ', left)}");
        Dispose();
    }

    /// <summary>Lets a hero do one thing, and waits until all is quiet again. Returns the names of the drawings that could be seen meanwhile.</summary>
    /// <param name="done">Called when the hero has done his part.</param>
    SortedSet<string> Watch(RoleCon hero, Witness[] witnesses, System.Action? done = null)
    {
        int calm = 0;
        var seen = new SortedSet<string>();
        void Look()
        {
            game.Driver.Step();
            if (calm++ % LookEvery == 0) seen.UnionWith(Pictures());
            foreach (var witness in witnesses)
                if (witness.Look()) calm = 0;
        }
        for (int i = 0; i < 5 * Second && !hero.Model!.IsInAttack; i++) Look();
        for (int i = 0; i < 10 * Second && hero.Model!.IsInAttack; i++) Look();
        done?.Invoke();
        hero.Pause();
        for (int i = 0; i < 12 * Second && calm < 1.5f * Second; i++) Look();
        seen.Remove("hit_marks"); // everybody comes with a fresh wound
        return seen;
    }

    /// <summary>The names of all drawings that move somewhere on the field.</summary>
    SortedSet<string> Pictures()
    {
        drawings.Clear();
        foreach (var scene in game.Driver.Runtime.Scenes.Loaded)
            foreach (var root in scene.Roots) root.GetAll(drawings);
        return [.. drawings.Select(static drawing =>
            (drawing.Puppet?.Name.Replace("fx/", "") ?? "") + (drawing.Object.WorldPosition == default ? " in the wrong place" : ""))];
    }

    /// <summary>A wounded friend who has nobody to fight.</summary>
    RoleCon Friend(float x, float y)
    {
        var friend = Hero(3);
        friend.SkillCon.AttackType = GameActor.Type.MAP_RESOURCE;
        friend.SetPosition(team.MoveOrigin + new Vector2(x, y));
        return friend;
    }

    /// <summary>Whether two lines say the same, apart from small differences in their numbers.</summary>
    static bool IsLike(string now, string then, float leeway, Regex number)
    {
        float[] Numbers(string line) => [.. number.Matches(line).Select(static match => float.Parse(match.Value, CultureInfo.InvariantCulture))];
        return number.Replace(now, "") == number.Replace(then, "")
            && Numbers(now).Zip(Numbers(then)).All(pair => MathF.Abs(pair.First - pair.Second) <= leeway * MathF.Max(1, MathF.Abs(pair.Second)));
    }

    static Regex Number { get; } = new(@"\d+(\.\d+)?");
    static Regex Time { get; } = new(@"\d+\.\d(?= s)");

    /// <summary>Notes what happens to one of those who are there.</summary>
    sealed class Witness(string name, RoleCon role, RoleCon hero)
    {
        /// <summary>So far others may push one aside who gets in their way.</summary>
        const float Push = 0.78f;

        static readonly DataBuffType[] kinds = Enum.GetValues<DataBuffType>();
        static readonly DataAttributeType[] attributes = Enum.GetValues<DataAttributeType>();

        readonly Vector2 place = role.WorldPosition, home = hero.WorldPosition;
        readonly float atk = hero.Attribute.Atk;
        readonly SortedDictionary<DataBuffType, int> buffs = [];
        readonly SortedDictionary<DataAttributeType, int> bonuses = [];
        int last = role.HeroHP, lost, gained;
        float moved, nearer;

        public string Name => name;

        /// <summary>Looks at him after a frame, and says whether something is still going on.</summary>
        public bool Look()
        {
            int change = role.HeroHP - last;
            last = role.HeroHP;
            lost -= Math.Min(0, change);
            gained += Math.Max(0, change);
            if (role.IsPaused) return change != 0;
            float away = Vector2.Distance(role.WorldPosition, place);
            if (away > moved) (moved, nearer) = (away, Vector2.Distance(place, home) - Vector2.Distance(role.WorldPosition, home));
            bool isUnder = false;
            foreach (var kind in kinds)
            {
                if (!role.IsHasBuff(kind)) continue;
                buffs[kind] = buffs.GetValueOrDefault(kind) + 1;
                isUnder = true;
            }
            foreach (var attribute in attributes)
            {
                int value = role.Buff.AttributeValue(attribute);
                if (Math.Abs(value) > Math.Abs(bonuses.GetValueOrDefault(attribute))) bonuses[attribute] = value;
            }
            return change != 0 || isUnder;
        }

        public string Tells
        {
            get
            {
                var words = new List<string>();
                if (lost > 0) words.Add(FormattableString.Invariant($"loses {lost / atk:0%}"));
                if (gained > 0) words.Add(FormattableString.Invariant($"gains {gained / atk:0%}"));
                foreach (var (kind, frames) in buffs) words.Add(FormattableString.Invariant($"{kind} {frames / (float)Second:0.0} s"));
                foreach (var (attribute, value) in bonuses) words.Add(FormattableString.Invariant($"{attribute} {value / 100f:+0;-0}%"));
                if (moved > Push) words.Add(role == hero ? "leaps" : nearer > 0 ? "is drawn nearer" : "is driven away");
                return string.Join(", ", words);
            }
        }
    }
}
