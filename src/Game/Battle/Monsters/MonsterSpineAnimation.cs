/// <summary>The picture of a monster. Its clips are the attack, the death, standing, walking, and then those of its skills.</summary>
public sealed class MonsterSpineAnimation : ActorModel
{
    /// <summary>The number of the first clip after the four that all monsters have.</summary>
    public const int FirstSkill = 4;

    protected override int DieIndex => 1;
    protected override int IdleIndex => 2;
    protected override int MoveIndex => 3;

    public float DieDuration => AnimationTime(DieIndex);
}
