using System.Numerics;

/// <summary>
/// Thorns of the Briarqueen. The first ones of a cast come after a warning and strike when they grow; those that follow stand at once and
/// strike when they wither.
/// </summary>
public class Monster1014Skill1Bullet : MonsterField
{
    /// <summary>The whole cast lasts this many times as long as one field of thorns.</summary>
    const int FieldsOfCast = 5;

    bool _flag_use;
    Action<GameActor> attack = null!;

    /// <param name="life">Seconds that the whole cast lasts.</param>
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
