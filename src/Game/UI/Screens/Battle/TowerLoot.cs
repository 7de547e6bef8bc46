/// <summary>The list of what the team has found on the archer tower: every piece of equipment by itself, then the sum of each other item.</summary>
public sealed class TowerLoot
{
    readonly List<DataReward> equipment = [];
    readonly RewardSum goods = new();

    public List<DataReward> All => [.. equipment, .. goods.All];

    public void Clear()
    {
        equipment.Clear();
        goods.Clear();
    }

    public void Add(DataReward drop, bool isEquipment)
    {
        if (isEquipment) equipment.Add(new(drop.type, 1));
        else goods.Add(drop.type, drop.num);
    }
}
