/// <summary>The heroes who may come to help. The better ones are offered less often.</summary>
public sealed class HeroOffer
{
    readonly List<(int ID, int Weight)> pool = [];

    public void Add(int hero, int weight) => pool.Add((hero, weight));

    /// <summary>Chooses some heroes at random, none of them twice.</summary>
    public List<int> Draw(int number, Random random)
    {
        var left = new List<(int ID, int Weight)>(pool);
        var drawn = new List<int>();
        while (drawn.Count < number && left.Count > 0)
        {
            int place = random.Next(Math.Max(1, left.Sum(static hero => hero.Weight)));
            int i = 0;
            for (; i < left.Count - 1 && place >= left[i].Weight; i++) place -= left[i].Weight;
            drawn.Add(left[i].ID);
            left.RemoveAt(i);
        }
        return drawn;
    }
}
