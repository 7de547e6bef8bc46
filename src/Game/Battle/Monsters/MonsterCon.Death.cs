using System.Numerics;

/// <summary>What follows when a monster falls, and how it comes back.</summary>
public partial class MonsterCon
{
    /// <summary>Seconds for which everybody stands still while an elite or boss falls, before a window opens.</summary>
    const float FallTime = 2;

    public override void Die()
    {
        if (IsDie) return;
        if (!IsSummon)
        {
            CountKill();
            DoDrop();
        }
        CancelLater(SetToOrigin);
        UpdateState(State.DIE);
        base.Die();
        MoveCon.EnableAgent(false);
        Later(HideShadow, AnimationCon.DieDuration); // some bodies melt or fade away
        OnDie?.Invoke(this);
        ZRAudio.Instance.PlayEffect(DeathSound);
        if (IsSummon) return;
        if (IsGreat) RewardAndShowFall();
        else Reward();
    }

    /// <summary>
    /// Rewards the player for an elite or boss. If a window is to open for that, be it a new level or a dialogue, everybody stands still first
    /// while the foe falls and its loot lands.
    /// </summary>
    void RewardAndShowFall()
    {
        var windows = GUserData.Instance.DPop;
        windows.IsBlockPop = true;
        try { Reward(); }
        finally { windows.IsBlockPop = false; }
        if (!UIManager.IsInitialized || UIManager.Instance.CurrentUI() != null || !UIManager.Instance.IsPopDue) return;
        TouchBlocker.Instance.Block(this);
        Speech.Begin(this);
        ActorManager.Instance.PauseActorInFarScreen(RoleManager.Instance.MoveOrigin, this, isLull: true); // the last shots fly on
        Later(() =>
        {
            TouchBlocker.Instance.Free(this);
            Speech.End(this);
        }, FallTime);
    }

    void Reward()
    {
        int gain = GUserData.Instance.DPlayer.AddExp(Info.Exp, true);
        if (gain > 0) TextTip(TipInSceneType.Exp, gain, 0);
        GUserData.Instance.DTask.TaskEvent(DataTaskTargetType.Monster, -1, Info.ID, 1);
        Post(GEventKey.E_HALLOWS_PIGGY_BANK, new Vector2[] { HitPoint, HitPoint });
    }

    void HideShadow() => _tran_shadow.Active = false;

    public override void Revive()
    {
        CancelLater(HideShadow);
        _tran_shadow.Active = true;
        EnableShow(true);
        MoveCon.EnableAgent(!isRooted);
        MoveCon.SetPosition(Stroll.Home);
        Buff.ClearBuffs();
        base.Revive();
        AnimationCon.BeAttack();
        UpdateState(State.IDLE);
    }

    /// <summary>Hides a monster that fell before the player came here and is not back yet.</summary>
    public void DoDieForInit()
    {
        IsDie = true;
        _state = State.DIE;
        MoveCon.EnableAgent(false);
        EnableShow(false);
    }

    void CountKill()
    {
        var statistic = GUserData.Instance.DStatistic;
        statistic.StatisticMonsterKill(GUserDataStatistic.StatisticPointEnum.MonsterIdKill, Info.ID, 1);
        statistic.StatisticMonsterKill(GUserDataStatistic.StatisticPointEnum.MonsterTypeKill, (int)Info.Type, 1);
    }

    void DoDrop()
    {
        if (DropList.Count == 0) return;
        foreach (int drop in DropList)
            if (drop > 0)
                Post(DropManager.DROP_INFO, new DropManager.DropInfo(drop, HitPoint, DropManager.Landing(HitPoint, Runtime.Clock.Random)));
        Post(GEventKey.E_HALLOWS_RABBIT_DROOP_FOOD, new Vector2[] { HitPoint, HitPoint });
    }
}
