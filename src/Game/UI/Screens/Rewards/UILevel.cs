using Mosslight.Engine;

/// <summary>Celebrates a new level of the player. It opens by itself. Outside the village nobody around the team moves meanwhile.</summary>
public class UILevel : UIBase
{
    /// <summary>Seconds in which no tap goes on yet: one that comes so soon was meant for the fight.</summary>
    const float Unseen = 0.5f;

    [Bound] Text _level = null!, _level_Wen = null!;

    /// <summary>Says how far the heroes can grow now.</summary>
    [Bound] Text _text_heroes = null!;
    [Bound] ClipPlayer _animation = null!;

    /// <summary>The clip that brings the crest in, and the one that follows it.</summary>
    [Bound] string _animation_id_pre = "", _animation_id_end = "";

    static RoleManager? Heroes => RoleManager.Current;

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => GUserData.Instance.IsLoadData);
        Listen(GEventKey.E_UPDATE_PLAYER_LEVEL, LevelReached);
    }

    /// <summary>Shows the new level. On the archer tower that waits until the team comes down.</summary>
    void LevelReached()
    {
        if (Heroes is { IsInArcherTower: true }) return;
        if (IsSelf) Celebrate(); // loot that was still flying in has brought another level
        else if (LateAnswers.Instance.AreBeingHandled || Speech.IsHeard || GSceneManager.Instance.IsInLoad || GUserData.Instance.DPop.IsBlockPop
            || UIManager.Instance.IsUIOnShowing(UIManager.UIName.Offline))
            GUserData.Instance.DPop.PopUI(UIManager.UIName.Level); // the player first sees what has brought the level, or is busy elsewhere
        else UIManager.Instance.OpenUI(UIManager.UIName.Level);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        GUserData.Instance.DPop.Forget(UIManager.UIName.Level); // one that waits would tell the same level again
        if (Heroes is { IsInVillage: false } heroes) ActorManager.Instance.PauseActorInFarScreen(heroes.ScreenCenter, this);
        Celebrate();
    }

    void Celebrate()
    {
        var window = _node!.Get<Group>()!;
        window.Usable = false;
        Later(() => window.Usable = true, Unseen);
        int level = GUserData.Instance.DPlayer.Level;
        var config = GConfigData.Instance;
        _level.Content = $"{level}";
        _level_Wen.Content = config.DLanguage.GetStringFormat("player_reaches_lv", $"{level}");
        _text_heroes.Content = FeatureAccess.IsUnlock(DataUnlockInfoID.HeroLists)
            ? config.DLanguage.GetStringFormat("ui_heroes_can_reach", config.DHero.HighestLevelNow)
            : "";
        _animation.Play(_animation_id_pre);
        _animation.Queue(_animation_id_end);
        ZRAudio.Instance.PlayJingle(GAudioKey.E_PLAYER_LEVEL_UP);
        PVManager.Instance.Report.RoleLvReach(level);
    }
}
