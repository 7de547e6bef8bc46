using System.Numerics;

/// <summary>
/// Thorns of the Briarqueen. The first ones of a cast are announced and strike when they grow; those that follow stand at once and
/// strike when they wither.
/// </summary>
public class Monster1014Skill1Bullet : MonsterField
{
    /// <summary>The cast lasts for so many fields.</summary>
    const int FieldsOfCast = 5;

    bool _flag_use;
    Action<GameActor> attack = null!;

    /// <param name="life">The length of the whole cast.</param>
    public void InitData(Vector2 at, float life, int layer, float radius, float warnTime, bool isFirst, Action<GameActor> hit)
    {
        (_flag_use, attack) = (isFirst, hit);
        Begin(at, life / FieldsOfCast, layer, radius);
        if (isFirst) Announce(warnTime);
        else Grow();
    }

    protected override void Hit(GameActor actor) => attack(actor);

    public override void EndLife()
    {
        if (!_flag_use) Strike();
        base.EndLife();
    }
}
