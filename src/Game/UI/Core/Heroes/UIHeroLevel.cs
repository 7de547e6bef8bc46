using Mosslight.Engine;

/// <summary>A hero's level, and the player's fragments towards the next star, or towards the hero himself if he is still to be won.</summary>
public class UIHeroLevel : Component
{
    [Bound] Text? _text_lv;
    [Bound] Text _text_debris = null!;
    [Bound] Image _image_debris_progress = null!;

    /// <summary>Whether "LV." stands before the number.</summary>
    [Bound] bool _is_show_lv = true;

    // The bar's picture with enough fragments, and without.
    [Bound] Sprite? _sprite_enough, _sprite_few;

    public bool IsCanUpgrade { get; private set; }

    public void UpdateData(int hero_id)
    {
        var (config, heroes) = (GConfigData.Instance, GUserData.Instance.DHero);
        bool isOwned = heroes.UserHeroInfo(hero_id, out var hero);
        if (_text_lv != null) _text_lv.Content = ZRString.Format(_is_show_lv ? "LV.{0}" : "{0}", isOwned ? hero!.Level : 1);
        if (isOwned && config.DHeroStar.IsMaxStarLevel(hero!.StarLevel))
        {
            IsCanUpgrade = false;
            _text_debris.Content = config.DLanguage.GetString("hero_upgrade_max_star_text");
            _image_debris_progress.Share = 1;
        }
        else
        {
            int have = heroes.HeroFragment(hero_id);
            int need = isOwned ? config.DHeroStar.HeroUpgradeDebris(hero!.StarLevel) : config.DHero.Info(hero_id).Compose;
            IsCanUpgrade = have >= need;
            _text_debris.Content = ZRString.Format("{0}/{1}", have, need);
            _image_debris_progress.Share = need > 0 ? Math.Min(1, (float)have / need) : 1;
        }
        _image_debris_progress.Sprite = IsCanUpgrade ? _sprite_enough : _sprite_few;
    }

    public void EnableShow(bool isShow) => Object.Active = isShow;
}
