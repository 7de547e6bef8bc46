using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>Puts buffs on the actor of its own object each time that <see cref="AddBuff"/> is called.</summary>
public sealed class TestBuffUse : Component
{
    [Bound] List<int> _buffs = [1];
    [Bound] int Damage = 10;

    GameActor _target = null!;

    protected override void Started() => _target = Get<GameActor>()!;

    public void AddBuff()
    {
        foreach (int buff in _buffs) _target.DoBuff(buff, Damage);
    }
}
