/// <summary>The places of the body that equipment is for.</summary>
public static class EquipPlaces
{
    public static DataEquipPosition[] All { get; } = [.. Enum.GetValues<DataEquipPosition>().Where(static place => place != DataEquipPosition.Whole)];

    /// <summary>The language key of a place's name.</summary>
    public static string NameKey(DataEquipPosition position) => position switch
    {
        DataEquipPosition.Weapon => "ui_weapon",
        DataEquipPosition.SecondHand => "ui_off_hand",
        DataEquipPosition.Clothing => "ui_clothing",
        DataEquipPosition.Helmets => "ui_helmet",
        DataEquipPosition.Wristband => "ui_bracers",
        DataEquipPosition.Shoes => "ui_boots",
        DataEquipPosition.Ring => "ui_ring",
        DataEquipPosition.Talisman => "ui_talisman",
        DataEquipPosition.Emblem => "ui_emblem",
        _ => "ui_equipment",
    };
}
