using Mosslight.Engine;

/// <summary>Celebrates a breakthrough or a new star: what the hero was, and what he is now.</summary>
public class UIHeroUpgradeSuccess : Component
{
    const float RunTime = 0.5f;

    /// <summary>The texts of a value before and after the upgrade.</summary>
    public sealed class Change
    {
        [Bound] public Text Before = null!;
        [Bound] public Text After = null!;
    }

    [Bound] UILanguageTMP _title = null!;
    [Bound] UIHeroFigure _hero_ui_model = null!;
    [Bound] SceneObject _hero_level_break = null!;
    [Bound] Text _hero_level_break_text_before = null!;
    [Bound] Text _hero_level_break_text_after = null!;
    [Bound] SceneObject _hero_star_up = null!;
    [Bound] UIHeroStar _before_ui_hero_star = null!;
    [Bound] UIHeroStar _after_ui_hero_star = null!;

    /// <summary>The changes of the hero's attack and life, in this order.</summary>
    [Bound] Change[] _changes = [];

    [Bound] SceneObject _starNode = null!;
    [Bound] Image _icon_before = null!;
    [Bound] Image _icon_after = null!;
    [Bound] UIHeroStar _stars_before = null!;
    [Bound] UIHeroStar _stars_after = null!;
    [Bound] SceneObject _node_close = null!;

    static GConfigData Config => GConfigData.Instance;

    public void ShowBreak(UserData.Hero hero, int attack, int life)
    {
        int breaks = HeroBreaks.Count(Config.DHero, hero.Level);
        string name = Config.DLanguage.GetString("hero_break_through_text");
        _hero_level_break_text_before.Content = $"{name}+{breaks - 1}";
        _hero_level_break_text_after.Content = $"{name}+{breaks}";
        _starNode.Active = false;
        Show(hero, "ui_breakthrough", isStar: false, attack, life);
    }

    public void ShowStar(UserData.Hero hero, int attack, int life)
    {
        _before_ui_hero_star.SetStarLight(hero.StarLevel - 1);
        _after_ui_hero_star.SetStarLight(hero.StarLevel);
        int[] before = Config.DHeroStar.Info(hero.StarLevel - 1).Skill, after = Config.DHeroStar.Info(hero.StarLevel).Skill;
        int changed = before[0] != after[0] ? 0 : before[1] != after[1] ? 1 : -1;
        _starNode.Active = changed >= 0;
        if (changed >= 0)
        {
            var skill = Config.DSkill.Info(Config.DHero.HeroSkillID(hero.ID, 1, isSkill1: changed == 0));
            _icon_before.Sprite = _icon_after.Sprite = GSpriteAtlas.Instance.Icon(skill.Icon);
            _icon_before.Grey = before[changed] > 0 ? 0 : 1;
            _stars_before.SetStarLight(before[changed]);
            _stars_after.SetStarLight(after[changed]);
        }
        Show(hero, "ui_star_raised", isStar: true, attack, life);
    }

    public void Close() => Object.Active = false;

    void Show(UserData.Hero hero, string title, bool isStar, int attack, int life)
    {
        _title.SetKey(title);
        _title.Refresh();
        (_hero_star_up.Active, _hero_level_break.Active) = (isStar, !isStar);
        Fill(_changes[0], attack, Config.DHero.HeroAttack(hero.ID, hero.Level, hero.StarLevel));
        Fill(_changes[1], life, Config.DHero.HeroLife(hero.ID, hero.Level, hero.StarLevel));
        _hero_ui_model.UpdateHero(hero.ID);
        _hero_ui_model.Play("move");
        _node_close.Active = false;
        Object.Active = true;
        CancelLater(Stand);
        Later(Stand, RunTime);
    }

    static void Fill(Change change, int before, int after)
    {
        change.Before.Content = before.Grouped();
        change.After.Content = after.Grouped();
    }

    void Stand()
    {
        _node_close.Active = true;
        _hero_ui_model.Play("idle");
    }
}
