/// <summary>Better equipment lies in the bag.</summary>
public class RedDotEquip : RedDot
{
    static readonly EventName[] events =
    [
        GEventKey.E_EQUIP_GET, GEventKey.E_EQUIP_CHANGE, GEventKey.E_EQUIP_DECOMPOSER, GEventKey.E_EQUIP_SUCCINCT,
        GEventKey.E_EQUIP_COMPOSE, GEventKey.E_EQUIP_STRENGTHEN_LEVEL_CHANGE, GEventKey.E_UPDATE_PLAYER_LEVEL,
    ];

    protected override IEnumerable<EventName> Events => events;

    protected override bool IsNews()
    {
        for (var position = DataEquipPosition.Weapon; position <= DataEquipPosition.Emblem; position++)
            if (Player.DEquip.IsBetterPositionEquip(position)) return true;
        return false;
    }
}
