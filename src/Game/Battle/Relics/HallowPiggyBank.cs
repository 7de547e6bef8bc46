using System.Numerics;

/// <summary>A relic that spits out coins in dungeons each time that a number of monsters has fallen.</summary>
public sealed class HallowPiggyBank : HallowBase
{
    public sealed class Parame3
    {
        /// <summary>How many monsters must fall before the next coins come.</summary>
        public int Kill;

        /// <summary>How many pieces of loot come each time.</summary>
        public int Coin;
        public int Drop;
    }

    Parame3? _parame3;
    int _kill_num;

    public override DataHallowsType Type => DataHallowsType.PiggyBank;

    public void KillMonster(Vector2 at)
    {
        if (_parame3 == null || !IsInDungeon || ++_kill_num < _parame3.Kill) return;
        _kill_num = 0;
        for (int i = 0; i < _parame3.Coin; i++)
            Post(DropManager.DROP_INFO, new DropManager.DropInfo(_parame3.Drop, at, DropManager.Landing(at, Runtime.Clock.Random)));
    }

    protected override void Read(DataHallowsEffectItem effect)
    {
        _parame3 = Record<Parame3>(effect);
        ParameArry = _parame3 == null ? [] : [_parame3.Kill, _parame3.Coin];
    }
}
