/// <summary>A potion that the player has used and whose effect still lasts.</summary>
public sealed class PotionBuffEntity(DataPotionItem potion, DataBuffItem buff, float timer)
{
    public DataPotionItem PotionConfig { get; set; } = potion;
    public DataBuffItem BuffConfig { get; set; } = buff;

    /// <summary>Seconds until the potion's effect ends; -1 if it has no end.</summary>
    public float Timer { get; set; } = timer;

    /// <summary>The buffs that the potion has put on heroes.</summary>
    public List<BuffBase> BuffList { get; set; } = new(5);
}
