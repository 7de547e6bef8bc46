using Mosslight.Engine;

/// <summary>Every kind of monster fights at the same time, with its own puppet, parameters and bullets.</summary>
public sealed class MonsterKindTests
{
    const int Second = 60, Long = 50;

    sealed class Watched(MonsterCon monster)
    {
        public readonly MonsterCon Monster = monster;
        public readonly HashSet<string> Played = [];
        public int Busy, LongestBusy;

        public void Look()
        {
            Played.Add(Monster.AnimationCon.SpineAnimation.Current);
            Busy = Monster.AnimationCon.IsInAttack ? Busy + 1 : 0;
            LongestBusy = Math.Max(LongestBusy, Busy);
        }

        public IEnumerable<string> Missing =>
            Monster.AnimationCon.SpineAnimation.Puppet!.Recipe.Clips.Where(clip => clip is not ("die" or "move" or "idle") && !IsPlayed(clip));

        /// <summary>Whether the monster has played this clip, or the same clip for its other side: chance chooses the side.</summary>
        bool IsPlayed(string clip) => Played.Contains(clip) || Played.Contains(clip.Replace("right", "left")) || Played.Contains(clip.Replace("left", "right"));

        public override string ToString() => Monster.Info.PrefabPath;
    }

    [Fact]
    public void Every_kind_uses_all_its_skills_and_comes_to_an_end_with_each()
    {
        using var game = new MainSceneGame(1, "GalleryMonsters");
        game.Errors.Clear();
        game.Driver.Runtime.Clock.Random = new(1);
        var stage = game.Driver.Find("Stage")!;
        var fighters = new List<Watched>();
        foreach (var kind in GConfigData.Instance.DMonster.DicData.Values.DistinctBy(m => m.PrefabPath).Where(m => game.Driver.Runtime.Templates.Source(m.PrefabPath) != null))
            MonsterManager.Instance.CreateMonster(kind.ID, new(0, 1), stage, monster =>
            {
                monster.SetSearchRadiuScale(3);
                monster.MoveCon.UpdateObstacleAvoidType(AvoidanceQuality.None);     // there is a crowd
                fighters.Add(new(monster));
            });
        for (int i = 0; i < Long * Second; i++)
        {
            game.Driver.Step();
            // Some change when they are wounded; the opponents themselves hardly hurt.
            if (i == 10 * Second) fighters.ForEach(f => f.Monster.BeAttackFullLifePecent(8000));
            fighters.ForEach(f => f.Look());
        }
        Assert.Empty(game.Errors);
        Assert.True(fighters.Count > 30);
        Assert.Equal("", string.Join("; ", fighters.Where(f => f.Missing.Any()).Select(f => $"{f}: {string.Join(' ', f.Missing)}")));
        Assert.Equal("", string.Join("; ", fighters.Where(f => f.LongestBusy > 12 * Second).Select(f => $"{f} {f.LongestBusy / Second} s")));
    }
}
