using Mosslight.Engine;

/// <summary>The card of a hero who offers to join the vigil.</summary>
public class UIDungeonGoddessDefenseCard : Component
{
    [Bound] UIHeroInfo _card = null!;
    [Bound] Text _text_name = null!, _text_level = null!, _text_power = null!;

    public int Hero { get; private set; }
    public Action<int>? ActionClick;

    public void InitData(int hero)
    {
        Hero = hero;
        _card.UpdateInfo(UserData.TeamType.GoddessDefense, hero);
        _text_name.Colour = GConfigData.Instance.QualityIcon(_card.Quality).Color;
        _text_power.Content = $"{GConfigData.Instance.DLanguage.GetString("ui_power")} {GConfigData.Instance.DHero.HeroPower(hero).Grouped()}";
        _text_level.Content = GUserData.Instance.DHero.UserHeroInfo(hero, out var own) ? $"Lv.{own.Level}" : "";
    }

    void OnClickCard() => ActionClick?.Invoke(Hero);
}
