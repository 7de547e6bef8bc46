/// <summary>Tells that the bag holds better equipment than the team wears.</summary>
public class RedDotEquip : RedDot
{
    static readonly EventName[] events =
    [
        GEventKey.E_EQUIP_GET, GEventKey.E_EQUIP_CHANGE, GEventKey.E_EQUIP_DECOMPOSER, GEventKey.E_EQUIP_SUCCINCT,
        GEventKey.E_EQUIP_COMPOSE, GEventKey.E_EQUIP_STRENGTHEN_LEVEL_CHANGE, GEventKey.E_UPDATE_PLAYER_LEVEL,
    ];

    protected override IEnumerable<EventName> Events => events;

    protected override bool IsNews() => Array.Exists(EquipPlaces.All, Player.DEquip.IsBetterPositionEquip);
}
