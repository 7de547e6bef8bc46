using Mosslight.Engine;

/// <summary>A hero's talents with the levels that bring them.</summary>
public class UIHeroEffectCon : Component
{
    [Bound] CellPool<UIHeroEffectItem> _items = null!;
    [Bound] ScrollView _scroll = null!;

    (int Hero, int Gained) _shown;

    static GConfigData Config => GConfigData.Instance;

    public void UpdateData(int hero, IReadOnlyList<int> levels, IReadOnlyList<int> talents)
    {
        int level = GUserData.Instance.DHero.UserHeroInfo(hero, out var owned) ? owned.Level : 0;
        _items.Show(Math.Min(levels.Count, talents.Count));
        for (int i = 0; i < _items.Count; i++) _items[i].UpdateData(hero, levels[i], Memo(hero, talents[i]), level >= levels[i]);
        var shown = (hero, levels.Count(needed => needed <= level));
        if (shown == _shown) return;
        _shown = shown;
        Later(ShowNext, 0); // the rows have their places only after the next layout
    }

    /// <summary>Lets the view begin with the latest talent, so that the next one is in sight, too.</summary>
    void ShowNext() => _scroll.BeginWith(_shown.Gained - 1, _items.Count);

    static string Memo(int hero, int talent)
    {
        var row = Config.DHeroEffect.Info(talent);
        string text = Config.DLanguage.GetString(row.Effect);
        return row.Type switch
        {
            DataHeroEffectItem.EffectType.PowerPercent or DataHeroEffectItem.EffectType.AttackPercent =>
                ZRString.Format(text, (float)row.Param / Config.DParameter.Data.Percentage),
            DataHeroEffectItem.EffectType.Skill1 => ZRString.Format(text, Config.DHero.HeroSkillName(hero, isSkill1: true)),
            DataHeroEffectItem.EffectType.Skill2 => ZRString.Format(text, Config.DHero.HeroSkillName(hero, isSkill1: false)),
            _ => text,
        };
    }
}
