using Mosslight.Engine;

/// <summary>A hero's level with what it gives, and the price of the next one.</summary>
public class UIHeroLevelPage : GameBehaviour
{
    [Bound] Text _hero_lv = null!;
    [Bound] Text _hero_level_break = null!;
    [Bound] Image _image_level_break = null!;
    [Bound] Text _text_break = null!;
    [Bound] Text _hero_attack = null!;
    [Bound] Text _hero_life = null!;
    [Bound] SceneObject _node_gain = null!;
    [Bound] Text _text_gain = null!;

    /// <summary>Says which level the player needs first, in place of the gain.</summary>
    [Bound] Text _text_need = null!;
    [Bound] UIHeroEffectCon _hero_level_effect = null!;
    [Bound] UIConsumeTip _ConsumeGroup = null!;
    [Bound] Button _node_btn_upgrade = null!;
    [Bound] SceneObject _node_btn_upgrade_Gray = null!;
    [Bound] SceneObject _node_btn_upgrade_text = null!;
    [Bound] SceneObject _node_btn_upgrade_break_text = null!;

    /// <summary>How to win a hero who is still missing.</summary>
    [Bound] Text _text_way = null!;

    int _hero;

    public SceneObject GuideLevel => _node_btn_upgrade.Object;

    static GConfigData Config => GConfigData.Instance;

    /// <param name="isBare">Whether to leave out what the player's bonuses add to the hero's attack and life.</param>
    public void UpdateData(int hero, bool isBare = false)
    {
        bool isSame = hero == _hero;
        _hero = hero;
        bool isOwned = GUserData.Instance.DHero.UserHeroInfo(hero, out var owned);
        var (heroes, row) = (Config.DHero, Config.DHero.Info(hero));
        int level = owned?.Level ?? 1, star = owned?.StarLevel ?? 0;
        _hero_lv.Content = Config.DLanguage.GetStringFormat("main_ui_level_text", level);
        RollingNumber.On(_hero_attack).Show(isBare ? heroes.HeroLevelAttack(hero, level) : heroes.HeroAttack(hero, level, star), isSame);
        RollingNumber.On(_hero_life).Show(isBare ? heroes.HeroLevelLife(hero, level) : heroes.HeroLife(hero, level, star), isSame);
        _hero_level_effect.UpdateData(hero, row.HeroEffectLv, row.HeroEffect);

        bool isMax = heroes.IsMaxLevel(level);
        int next = HeroBreaks.Next(heroes, level);
        _hero_level_break.Content = isMax ? "MAX" : ZRString.Format("{0}/{1}", level, next);
        _image_level_break.Share = isMax ? 1 : (float)level / next;
        _text_break.Content = next > level ? Config.DLanguage.GetStringFormat("ui_breakthrough_at_level", next) : "";
        _node_btn_upgrade.Object.Active = isOwned && !isMax;
        _node_btn_upgrade_Gray.Active = isOwned && isMax;
        _ConsumeGroup.EnableShow(isOwned && !isMax);
        bool isPlayerTooLow = isOwned && !isMax && !heroes.IsHeroUpgradePlayerLevel(level);
        _node_gain.Active = isOwned && !isMax && !isPlayerTooLow;
        _text_need.Content = isPlayerTooLow ? PlayerLevelNeed(level) : "";
        _text_way.Object.Active = !isOwned;
        if (!isOwned && HeroWords.WayTo(hero) is { Length: > 0 } way)
            _text_way.Content = Config.DLanguage.GetString(way) + "\n" + Config.DLanguage.GetStringFormat("hero_way_fragments", row.Compose);
        else _text_way.Content = "";
        if (!isOwned || isMax) return;
        _text_gain.Content = Config.DLanguage.GetStringFormat("hero_power_gain", PowerGain(hero, level, star).Grouped());
        _ConsumeGroup.UpdateData(heroes.HeroUpgradeConsumeList(level + 1), is_show_inventory: true);
        _node_btn_upgrade.LooksOff = isPlayerTooLow || !_ConsumeGroup.IsEnough();
        _node_btn_upgrade_break_text.Active = heroes.IsHeroNeedBreak(level + 1);
        _node_btn_upgrade_text.Active = !_node_btn_upgrade_break_text.Active;
    }

    static string PlayerLevelNeed(int level) =>
        Config.DLanguage.GetStringFormat("playerlv_need", Config.DHero.HeroUpgradePlayerLevel(level));

    /// <summary>The power that the hero gains from this level to the next, including a new talent.</summary>
    static int PowerGain(int hero, int level, int star)
    {
        var heroes = Config.DHero;
        var talent = new HeroBonuses();
        heroes.DoHeroUpgrade(hero, level + 1, talent);
        talent.SpreadShared();
        return Power(level + 1, type => talent.Value(hero, heroes.HeroProfessions(hero), type, isTeam: false)) - Power(level, null);

        int Power(int level, Func<DataAttributeType, int>? more) =>
            Config.DAttribute.AttributePower(DataAttributeType.Attack, heroes.HeroAttack(hero, level, star, more))
            + Config.DAttribute.AttributePower(DataAttributeType.Life, heroes.HeroLife(hero, level, star, more));
    }

    /// <summary>Whether the hero can gain a level now. If something is missing, the player is told what.</summary>
    public bool CanUpgrade()
    {
        UpdateData(_hero);
        if (!GUserData.Instance.DHero.UserHeroInfo(_hero, out var owned) || Config.DHero.IsMaxLevel(owned.Level)) return false;
        if (!Config.DHero.IsHeroUpgradePlayerLevel(owned.Level))
        {
            Post(GEventKey.E_UI_TIP_SHOW, PlayerLevelNeed(owned.Level));
            return false;
        }
        if (_ConsumeGroup.IsEnough()) return true;
        PlayerTip.Show("lack_of_materials");
        return false;
    }
}
