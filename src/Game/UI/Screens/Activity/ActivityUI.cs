using Mosslight.Engine;
using ActivityIdEnum = GUserDataActivity.ActivityIdEnum;

/// <summary>
/// The window of all temporary activities: gifts for daily visits, the goals of the first days, small tasks, and gifts for purchases.
/// </summary>
public class ActivityUI : UIBase
{
    const int SignIn = 0, Goals = 1, Adventure = 2, Recharge = 3;

    [Bound] ActivityBtn[] _list_btn = [];
    [Bound] SevenLoginUINode _SevenLoginUINode = null!;
    [Bound] CelebrationUI _celebrationUI = null!;
    [Bound] ActivityQuestPage _ActivityAdventureTaskNode = null!;
    [Bound] ActivityQuestPage _ActivityAccumulateRechargeNode = null!;

    int _current_index = -1;

    static GUserData Player => GUserData.Instance;

    protected override void Started()
    {
        for (int i = 0; i < _list_btn.Length; i++)
        {
            int index = i;
            _list_btn[i].SetOnClick(() => SwitchPage(index));
        }
        Listen(GEventKey.E_SEVEN_LOGIN_GET, RefreshRedNode);
        Listen(GEventKey.E_SEVEN_CELEBRATION_GET, RefreshRedNode);
        Listen(GEventKey.E_ACTIVITY_DATA_CHANGE, RefreshPages);
        Listen(GEventKey.E_TASK_SEVEN_TARGET_DATA_UPDATE, RefreshPages);
    }

    /// <param name="value">The page to show; the first one otherwise.</param>
    public override void Open(object? value)
    {
        base.Open(value);
        int page = IsComingBack ? _current_index : value is int index ? index : 0;
        _current_index = -1; // also the page of the last time may have changed
        SwitchPage(page);
        RefreshPageBtnView();
        RefreshRedNode();
    }

    void RefreshPages()
    {
        if (!IsSelf) return;
        RefreshPageBtnView();
        RefreshRedNode();
    }

    void SwitchPage(int index)
    {
        if (index == _current_index) return;
        _current_index = index;
        _SevenLoginUINode.Enable(index == SignIn);
        _celebrationUI.Object.Active = index == Goals;
        _ActivityAdventureTaskNode.Object.Active = index == Adventure;
        _ActivityAccumulateRechargeNode.Object.Active = index == Recharge;
        for (int i = 0; i < _list_btn.Length; i++) _list_btn[i].BeSelect(i == index);
        switch (index)
        {
            case SignIn: _SevenLoginUINode.Open(); break;
            case Goals: _celebrationUI.Open(); break;
            case Adventure: _ActivityAdventureTaskNode.Open(); break;
            case Recharge: _ActivityAccumulateRechargeNode.Open(); break;
        }
    }

    static bool IsSignIn => FeatureAccess.IsUnlock(DataUnlockInfoID.Seven) && !Player.DPlayer.GetIsSevenLoginFinish();

    /// <summary>Shows the buttons of all activities that are still on. If that of the open page has ended, the first of the others opens.</summary>
    void RefreshPageBtnView()
    {
        ReadOnlySpan<bool> isOn =
        [
            IsSignIn, Player.Data.TaskSevenTarget.RemindTime > 0,
            Player.DActivity.TryGet(ActivityIdEnum.Challenge, out _), Player.DActivity.TryGet(ActivityIdEnum.Charge, out _),
        ];
        for (int i = 0; i < _list_btn.Length; i++) _list_btn[i].Object.Active = isOn[i];
        int first = isOn.IndexOf(true);
        if (first >= 0 && !isOn[_current_index]) SwitchPage(first);
    }

    void RefreshRedNode()
    {
        var goals = Player.DTask.SevenTargetCon;
        _list_btn[SignIn].EnableShowDot(IsSignIn && Player.DPlayer.IsSevenLoginGet());
        _list_btn[Goals].EnableShowDot(goals.IsTaskFinish() || goals.IsHasScoreFinish());
        _list_btn[Adventure].EnableShowDot(Player.DActivity.IsHaveRewardForRedDot(ActivityIdEnum.Challenge));
        _list_btn[Recharge].EnableShowDot(Player.DActivity.IsHaveRewardForRedDot(ActivityIdEnum.Charge));
    }
}
