using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// What all battles have in common, from the entry of both sides to the result. A scene holds one; its overlay's buttons call
/// <see cref="OnClickStopScene"/>, <see cref="OnClickContinueScene"/> and <see cref="OnClickBack"/>.
/// <para>To add a mode: derive, bring in both sides in <see cref="Enter"/>, wait for the end in <see cref="Play"/> or in an event, and
/// say how it went with <see cref="End"/>; <see cref="ShowResult"/> then runs once, whatever else still happens on the field.</para>
/// </summary>
public abstract class BattleMode : GameBehaviour
{
    /// <summary>Seconds for which the player can read that the server could not be told the result.</summary>
    protected const float FaultTime = 2;

    [Bound] SceneObject? _exit_ui;

    bool isCalm, isWon, isStopped, isHeld;

    /// <summary>Whether the battle is over, so that its result is shown, or the player has left.</summary>
    public bool IsEnded { get; private set; }

    /// <summary>Whether the player has stopped the battle or is being asked something. Nothing begins until he goes on.</summary>
    public bool IsPaused => isStopped || isHeld;

    protected virtual string Music => GAudioKey.BGM_FIGHT;

    /// <summary>What is written across the screen when the battle begins.</summary>
    protected virtual string? Title => GUserData.Instance.CurrentDungeonName;

    /// <summary>Whether loot picks itself up, as it does on the map. If not, the mode collects it.</summary>
    protected virtual bool IsLootAuto => false;

    /// <summary>
    /// Whether the battle goes on though the last hero has fallen, because another one is being called to the team or loot is still coming
    /// in. The mode then looks after the team itself.
    /// </summary>
    protected virtual bool IsDefeatHeld => false;

    /// <summary>Seconds for which everybody stands still before the fight, so that the player can look round.</summary>
    protected virtual float LooksAround => 0;

    /// <summary>The middle of the field, round which everything stands still when the battle is paused.</summary>
    protected virtual Vector2 Centre => RoleManager.Instance.MoveOrigin;

    /// <summary>
    /// Prepares the mode, and builds rooms that the scene does not have yet. Called before the scene's walkable ground is worked out.
    /// </summary>
    protected virtual IEnumerator<Wait> Prepare() { yield break; }

    /// <summary>Brings in the heroes and their foes. It is called when the ground can be walked on.</summary>
    protected abstract IEnumerator<Wait> Enter();

    /// <summary>Called when the battle begins. A mode can wait here for its end.</summary>
    protected virtual IEnumerator<Wait> Play() { yield break; }

    /// <summary>Reports the result and shows it.</summary>
    /// <param name="isExit">Whether the player has given up.</param>
    protected abstract void ShowResult(bool isWin, bool isExit);

    /// <summary>The word for a result in the server's statistics.</summary>
    protected static string Outcome(bool isWin, bool isExit) => isExit ? "exit" : isWin ? "win" : "failure";

    protected override void Created()
    {
        Listen(GEventKey.E_HERO_ALL_DIE, () =>
        {
            if (!isWon && !IsDefeatHeld) End(false);
        });
        Listen(GEventKey.E_UI_DUNGEON_FINISH, () => IsEnded = true); // a countdown of the overlay may end it too
    }

    protected override void Started() => Run(Begin());

    /// <summary>Ends the battle and shows its result. Only the first call counts.</summary>
    protected void End(bool isWin, bool isExit = false)
    {
        if (IsEnded) return;
        IsEnded = true;
        _exit_ui?.Vanish(); // nobody is asked any more whether he wants to leave
        HoldActors(true);
        ShowResult(isWin, isExit);
        GUserData.Instance.SyncServer(); // what was won and what it cost, together with the level that counts as passed
    }

    /// <summary>Shows a result at once or, if somebody is just falling, when the player has seen that.</summary>
    public static void AfterFall(Component window, System.Action show)
    {
        const float seen = 1;
        var field = ActorManager.Instance.ActorInFarScreen(RoleManager.Instance.MoveOrigin);
        if (field.Exists(static actor => actor is BattleActor { Model.IsFalling: true }))
        {
            TouchBlocker.Instance.Block(window); // for the rest of the battle
            window.Later(show, seen);
        }
        else show();
    }

    public void OnClickStopScene()
    {
        _exit_ui?.Appear();
        Pause(ref isStopped, true);
    }

    public void OnClickContinueScene()
    {
        _exit_ui?.Vanish();
        Pause(ref isStopped, false);
    }

    /// <summary>Stops the battle if the player has put the window away and his heroes wait for his orders.</summary>
    void StopWhenAway()
    {
        if (IsEnded || isCalm || IsPaused || _exit_ui == null) return;
        if (Runtime.Service<IWindow>().IsMinimised && !RoleManager.Instance.IsAutoFight) OnClickStopScene();
    }

    /// <summary>Pauses the fight while the player is asked something.</summary>
    public void Hold(bool isAsked) => Pause(ref isHeld, isAsked);

    void Pause(ref bool reason, bool isGiven)
    {
        bool wasPaused = IsPaused;
        reason = isGiven;
        if (IsPaused == wasPaused) return;
        UpdateField();
        PauseCountdown(IsPaused);
    }

    public void OnClickBack()
    {
        OnClickContinueScene();
        if (IsEnded) LeaveResult();
        else if (!isWon) End(false, isExit: true);
    }

    /// <summary>Leaves the battle if the player doesn't wait until its result is shown. The fight counts all the same.</summary>
    protected virtual void LeaveResult() { }

    /// <summary>Called when the last foe has fallen. The battle is won then, even if heroes still fall while the loot comes in.</summary>
    protected void Win()
    {
        isWon = true;
        HoldActors(true);
    }

    /// <summary>Keeps everybody still before the fight and between its parts, or lets them go.</summary>
    protected void HoldActors(bool isCalm)
    {
        this.isCalm = isCalm;
        UpdateField();
    }

    void UpdateField()
    {
        if (isCalm || IsPaused) ActorManager.Instance.PauseActorInFarScreen(Centre, this, isLull: !IsPaused);
        else ActorManager.Instance.ResumeActorInFarScreen(this);
    }

    /// <summary>Stops the countdown or lets it go on. Modes with a countdown of their own override it.</summary>
    protected virtual void PauseCountdown(bool isPaused) =>
        Post(isPaused ? GEventKey.E_BOSS_START_COUNT_STOP : GEventKey.E_BOSS_START_COUNT_CONTINUE);

    IEnumerator<Wait> Begin()
    {
        ZRAudio.Instance.PlayBgm(Music);
        yield return Wait.For(Run(Prepare()));
        yield return Wait.For(Run(NavigationManager.Instance.BuildNavMeshAsync()));
        Log.Info("地图导航完成~");
        yield return Wait.For(Run(Enter()));
        Post(DropManager.DROP_AUTO_GET, IsLootAuto);
        if (Title is { } title) Post(GEventKey.E_UI_TIP_NAME, title);
        HoldActors(true);
        yield return Wait.Seconds(LooksAround);
        yield return Wait.Until(() => !GSceneManager.Instance.IsInLoad && !IsPaused && !IsEnded); // nobody fights behind the loading screen
        HoldActors(false);
        Every(StopWhenAway, 1, 1);
        yield return Wait.For(Run(Play()));
    }
}
