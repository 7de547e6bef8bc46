/// <summary>Loot as it is told of afterwards: every piece of equipment by itself, then the sum of everything else.</summary>
public sealed class TowerLoot
{
    readonly List<DataReward> equipment = [], goods = [];

    public List<DataReward> All => [.. equipment, .. goods];

    public void Clear()
    {
        equipment.Clear();
        goods.Clear();
    }

    public void Add(DataReward drop, bool isEquipment)
    {
        if (isEquipment) equipment.Add(new(drop.type, 1));
        else if (goods.Find(good => good.type == drop.type) is { } sum) sum.num += drop.num;
        else goods.Add(new(drop.type, drop.num));
    }
}
