/// <summary>A potion that is working.</summary>
public sealed class PotionBuffEntity(DataPotionItem potion, DataBuffItem buff, float timer)
{
    public DataPotionItem PotionConfig { get; set; } = potion;
    public DataBuffItem BuffConfig { get; set; } = buff;

    /// <summary>Seconds left; -1 for a potion without end.</summary>
    public float Timer { get; set; } = timer;

    /// <summary>The buffs that the potion has put on heroes.</summary>
    public List<BuffBase> BuffList { get; set; } = new(5);
}
