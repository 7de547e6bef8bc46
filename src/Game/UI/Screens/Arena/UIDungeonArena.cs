using Mosslight.Engine;

/// <summary>Shows who fights whom in the arena, and the time that is left. It does not end the fight itself.</summary>
public class UIDungeonArena : Component
{
    [Bound] UICountdown _ui_countdown = null!;
    [Bound] ArenaFighter _mine = null!, _theirs = null!;

    float _remain_time, _timer;
    bool _is_countdown_doing;

    protected override void Started()
    {
        var arena = GUserData.Instance.DArena;
        if (arena.MyRankData is { } me) _mine.Show(me);
        // The ranking is newer than the offer: neighbours are as strong as the player's team lets them be, and he may have chosen one only now.
        if (arena.CurrentOpponent is { } opponent) _theirs.Show(arena.RankDataList.Find(entry => entry.userID == opponent.userID) ?? opponent);
    }

    public void StartCountdown(float remaining, float limit)
    {
        (_remain_time, _timer, _is_countdown_doing) = (remaining, remaining % 1, true);
        _ui_countdown.SetCurrTime(limit);
    }

    public void PauseCountdown() => _is_countdown_doing = false;

    protected override void Step()
    {
        if (!_is_countdown_doing) return;
        _timer -= Runtime.Clock.Delta;
        if (_timer > 0) return;
        _timer = 1;
        _remain_time = MathF.Max(0, _remain_time - 1);
        _ui_countdown.FromatTime((int)_remain_time);
    }
}
