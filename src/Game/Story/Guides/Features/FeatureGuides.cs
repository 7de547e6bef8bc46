using Mosslight.Engine;
using Counter = UserData.EventType;
using Window = UIManager.UIName;

/// <summary>A guide that begins when the player has been told of a new feature.</summary>
public abstract class FeatureGuide(DataUnlockInfoID feature, string step, Counter counter = Counter.None) : Guide(counter)
{
    protected override void Started() => Listen<DataUnlockInfoID>(GEventKey.E_UNLOCK_TIP_END, id =>
    {
        if (id != feature || !IsWanted) return;
        if (step != "") Report(step);
        Opened();
    });

    protected virtual bool IsWanted => true;
    protected virtual void Opened() { }
}

public class GuideAutoFight() : FeatureGuide(DataUnlockInfoID.AutoFight, "guid_autofight");
public class GuideBeActive() : FeatureGuide(DataUnlockInfoID.DailyTasks, "guid_task");
public class GuideMap() : FeatureGuide(DataUnlockInfoID.Map, "guid_map");
public class GuideOffline() : FeatureGuide(DataUnlockInfoID.Offline, "guid_offline");
public class GuideSeven() : FeatureGuide(DataUnlockInfoID.Seven, "guid_seven");
public class GuideShop() : FeatureGuide(DataUnlockInfoID.Shop, "guid_shop");

public class GuideArcher() : FeatureGuide(DataUnlockInfoID.Archer, "guid_archer")
{
    protected override void Opened() => Player.DGoddessWish.GWData.IsActivateArcherTower = true;
}

public class GuideCelebrate() : FeatureGuide(DataUnlockInfoID.SevenDayGoal, "guid_celebrate")
{
    protected override void Opened() => Player.DTask.SevenTargetCon.ServerGetData(null);
}

public class GuideAlchemy() : FeatureGuide(DataUnlockInfoID.Alchemy, "")
{
    [Bound] int _dialog_id;

    protected override void Opened() => TellInWindow(_dialog_id);
}

public class GuideFish() : FeatureGuide(DataUnlockInfoID.Fish, "")
{
    [Bound] int _dialog_id;

    protected override void Opened() => TellInWindow(_dialog_id);
}

/// <summary>Shows the offer for the first purchase once. Its story, <see cref="MainStory_FirstPay"/>, is told before.</summary>
public class GuideFirstPay() : FeatureGuide(DataUnlockInfoID.FirstPay, "guid_first_pay", Counter.IsFirstPayShow)
{
    protected override bool IsWanted => Reached == 0;

    protected override void Opened()
    {
        Player.DPlayer.EventLog(Counter.IsFirstPayShow, 1);
        Player.DPop.PopUI(Window.FirstPay);
    }
}

/// <summary>Shows the player where to find the tower in the window of the challenges.</summary>
public class GuideChallenge() : FeatureGuide(DataUnlockInfoID.Tower, "guid_challenge", Counter.GuideChallenge)
{
    const float HoleTime = 1;

    bool _is_first_open = true;

    protected override void Opened() => Player.DPop.PopUI(Window.Challenge, (System.Action)(() =>
    {
        if (!_is_first_open) return;
        _is_first_open = false;
        PointIn<UIChallenge>(static window => [Spot(window.GetGuideBtn(), "", UIMask.FormType.WeakGuidance, HoleTime)]);
    }));
}

/// <summary>Points at the button that takes the team back to the village, if the team is outside when the feature is unlocked.</summary>
public class GuideReturnCity() : FeatureGuide(DataUnlockInfoID.Return, "guid_return", Counter.Return)
{
    [Bound] int _dialog_id;

    protected override bool IsWanted => !IsInVillage;

    protected override void Opened() => Tell(_dialog_id, () => Point(MainButton("Main_Botton_Return")));
}
