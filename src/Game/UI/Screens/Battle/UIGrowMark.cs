using Mosslight.Engine;

/// <summary>
/// A mark on a button that leads to heroes, gear or wishes. It tells how many of them the player can improve now. Of the heroes, only those who
/// have fought count.
/// </summary>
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
            Way.Heroes => Player.DHero.TeamInfo(Player.CurrentTeamType).Team.Count(Player.DHero.IsHeroCanUp),
            Way.Gear => EquipPlaces.All.Count(IsGearReady),
            _ => GConfigData.Instance.DGoddessWish.AllItems.Keys.Count(GConfigData.Instance.DGoddessWish.IsCanUpgrade),
        };
        _tag.Active = ready > 0;
        if (_text != null) _text.Content = GConfigData.Instance.DLanguage.GetStringFormat("ui_ready", ready);
    }

    /// <summary>Whether the bag holds a better piece for this place, or the worn one can be strengthened.</summary>
    static bool IsGearReady(DataEquipPosition place) => Player.DEquip.IsBetterPositionEquip(place)
        || Player.DEquip.PositionEquip(place, out int worn) && Player.DEquip.IsCanStrengthen(worn);
}
