using Mosslight.Engine;

/// <summary>Beside a way to grow: whether, and for how many heroes, pieces or wishes, the player has all that the next step takes.</summary>
public class UIGrowMark : Component
{
    public enum Way { Heroes, Gear, Wishes }

    [Bound] Way _way;
    [Bound] SceneObject _tag = null!;
    [Bound] Text? _text;

    static GUserData Player => GUserData.Instance;

    protected override void Shown()
    {
        int ready = _way switch
        {
            Way.Heroes => Player.DHero.UserHeros().Count(Player.DHero.IsHeroCanUp),
            Way.Gear => EquipPlaces.All.Count(IsGearReady),
            _ => GConfigData.Instance.DGoddessWish.AllItems.Keys.Count(GConfigData.Instance.DGoddessWish.IsCanUpgrade),
        };
        _tag.Active = ready > 0;
        if (_text != null) _text.Content = GConfigData.Instance.DLanguage.GetStringFormat("ui_ready", ready);
    }

    /// <summary>Something better lies in the bag, or what is worn can be strengthened.</summary>
    static bool IsGearReady(DataEquipPosition place) => Player.DEquip.IsBetterPositionEquip(place)
        || Player.DEquip.PositionEquip(place, out int worn) && Player.DEquip.IsCanStrengthen(worn);
}
