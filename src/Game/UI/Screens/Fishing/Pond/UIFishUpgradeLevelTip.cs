using Mosslight.Engine;

/// <summary>Celebrates the pond's new level. A tap anywhere goes on.</summary>
public class UIFishUpgradeLevelTip : Component
{
    [Bound] Text _text_level = null!, _text_current_product = null!, _text_next_product = null!;
    [Bound] ClipPlayer _animation_up = null!;

    public void Init(int level, int before, int after)
    {
        _text_level.Content = FishTexts.Say("fishpond_lv", level);
        _text_current_product.Content = $"{before}";
        _text_next_product.Content = $"{after}";
        Object.Active = true;
        _animation_up.Play("pond_raised");
        ZRAudio.Instance.PlayEffect(GAudioKey.E_HERO_LEVEL_UP);
    }

    void OnClickClose() => Object.Active = false;
}
