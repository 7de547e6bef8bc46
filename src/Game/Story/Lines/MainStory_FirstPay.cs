/// <summary>
/// The story that leads to the offer for the first purchase: the heroes hear somebody laugh, and the window with the offer
/// shows who it is. Until then no other window opens.
/// </summary>
public class MainStory_FirstPay : MainStoryLine
{
    protected override EventKey<int> NextKey => GEventKey.E_MAIN_STORY_FIRST_PAY_NEXT_STEP;
    protected override IReadOnlyDictionary<int, DataMainStoryItem> Rows => Table.DicDataFirstPay;

    protected override void Started()
    {
        Event();
        GoTo(1);
    }

    protected override void Act(int step)
    {
        if (step == 1) DoRow();
        else if (step == 2)
        {
            Player.DPop.Forget(UIManager.UIName.FirstPay); // a guide has queued it
            UIManager.Instance.OpenUI(UIManager.UIName.FirstPay, (System.Action)(() => PostEventNext()));
            Speech.End(this);
        }
    }

    protected override void ShowDialog() => Talk();
    protected override void MoveToTarget() => NormalMoveToTarget();
    protected override void CameraMove() => LookAt(Place);
}
