using Mosslight.Engine;

/// <summary>A hero's stars and skills, and the fragments that the next star takes.</summary>
public class UIHeroStarPage : GameBehaviour
{
    [Bound] SceneObject _ui_hero_star_group = null!;
    [Bound] UIHeroStar _before_ui_hero_star = null!;
    [Bound] UIHeroStar _after_ui_hero_star = null!;
    [Bound] UIHeroStar _max_ui_hero_star = null!;
    [Bound] Image _hero_star_attribute_icon_left = null!, _hero_star_attribute_icon_right = null!;
    [Bound] Text _hero_star_attribute_name_left = null!, _hero_star_attribute_name_right = null!;
    [Bound] Text _hero_star_attribute_text_left = null!, _hero_star_attribute_text_right = null!;
    [Bound] Text _text_opens = null!;
    [Bound] UIHeroSkillButton _skill1 = null!, _skill2 = null!;
    [Bound] UIRewardItem _debris = null!;
    [Bound] Text _hero_debris = null!;
    [Bound] Image _image_debris_progress = null!;
    [Bound] Button _node_btn_upgradeStar = null!;
    [Bound] SceneObject _node_btn_upgradeStar_Gray = null!;

    int _hero;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataHero Heroes => GUserData.Instance.DHero;

    public void UpdateData(int hero)
    {
        _hero = hero;
        bool isOwned = Heroes.UserHeroInfo(hero, out var owned);
        int star = owned?.StarLevel ?? 0;
        bool isMax = Config.DHeroStar.IsMaxStarLevel(star);
        _skill1.UpdateData(hero);
        _skill2.UpdateData(hero);
        _debris.UpdateData(Config.DHero.HeroFragment(hero), 0);

        ShowGain(SkillGain(hero, star, isSkill1: true), isMax, _hero_star_attribute_icon_left, _hero_star_attribute_name_left, _hero_star_attribute_text_left);
        ShowGain(SkillGain(hero, star, isSkill1: false), isMax, _hero_star_attribute_icon_right, _hero_star_attribute_name_right, _hero_star_attribute_text_right);
        _ui_hero_star_group.Active = !isMax;
        _max_ui_hero_star.Object.Active = isMax;
        _max_ui_hero_star.SetStarLight(star);
        _before_ui_hero_star.SetStarLight(star);
        _after_ui_hero_star.SetStarLight(star + 1);

        _text_opens.Content = isMax ? "" : Opens(hero, star);
        _node_btn_upgradeStar.Object.Active = isOwned && !isMax;
        _node_btn_upgradeStar_Gray.Active = isMax;
        if (isMax)
        {
            _hero_debris.Content = "MAX";
            _image_debris_progress.Share = 1;
            return;
        }
        int have = Heroes.HeroFragment(hero), need = isOwned ? Config.DHeroStar.HeroUpgradeDebris(star) : Config.DHero.Info(hero).Compose;
        _hero_debris.Content = ZRString.Format("{0}/{1}", have, need);
        _image_debris_progress.Share = need > 0 ? (float)have / need : 1;
        _node_btn_upgradeStar.LooksOff = have < need;
    }

    /// <summary>Writes which level of which skill the next star opens; empty if it opens none.</summary>
    static string Opens(int hero, int star)
    {
        int[] now = Config.DHeroStar.Info(star).Skill, then = Config.DHeroStar.Info(star + 1).Skill;
        for (int i = 0; i < then.Length; i++)
            if (then[i] != now[i])
                return Config.DLanguage.GetStringFormat("hero_star_opens", then[i], Config.DHero.HeroSkillName(hero, isSkill1: i == 0));
        return "";
    }

    /// <summary>
    /// What the next star adds to a skill's lasting bonus. The attack and life that the star itself adds are left out, as heroes fight without them.
    /// </summary>
    static BuffAttributeBonus SkillGain(int hero, int star, bool isSkill1)
    {
        int skill = isSkill1 ? 0 : 1, now = Config.DHeroStar.Info(star).Skill[skill];
        int then = Config.DHeroStar.IsMaxStarLevel(star) ? now : Config.DHeroStar.Info(star + 1).Skill[skill];
        var row = Config.DSkill.Info(Config.DHero.HeroSkillID(hero, then, isSkill1));
        int had = now > 0 ? Config.DSkill.Info(Config.DHero.HeroSkillID(hero, now, isSkill1)).Value : 0;
        return new() { Attribute = row.Attribute, Value = then > 0 ? row.Value - had : 0 };
    }

    /// <param name="isMax">Whether the hero has all stars. Then both skills show a gain of 0; before that, a skill without gain has no line.</param>
    static void ShowGain(BuffAttributeBonus gain, bool isMax, Image icon, Text name, Text value)
    {
        icon.Object.Parent!.Active = gain.Attribute != DataAttributeType.None && (isMax || gain.Value > 0);
        if (!icon.Object.Parent.Active) return;
        var row = Config.DAttribute.Info(gain.Attribute);
        icon.Sprite = GSpriteAtlas.Instance.Icon(row.Icon);
        name.Content = Config.DLanguage.GetString(row.Name);
        value.Content = "+" + Config.DAttribute.AttributeString(gain.Attribute, gain.Value);
    }

    /// <summary>Whether the hero can gain a star now. If fragments are missing, the player is told.</summary>
    public bool CanUpgrade()
    {
        UpdateData(_hero);
        if (!Heroes.UserHeroInfo(_hero, out var owned) || Config.DHeroStar.IsMaxStarLevel(owned.StarLevel)) return false;
        if (Heroes.IsHeroCanUpStar(_hero)) return true;
        PlayerTip.Show("lack_of_piece");
        return false;
    }
}
