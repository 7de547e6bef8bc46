using Mosslight.Engine;

/// <summary>Starts the stories of the scene that begin when the player has reached a certain task or feature.</summary>
public class MainStoryManger : ZRSingletonInScene<MainStoryManger>
{
    const int WishingTree = 2007;

    [Bound] SceneObject _main_story_bless_tree_obj = null!;
    [Bound] MainStory_FirstPay _main_story_first_pay = null!;

    /// <summary>The main task with which the story of the wishing tree begins.</summary>
    [Bound] int _bless_tree_task = 110;

    static GUserData Player => GUserData.Instance;

    protected override void Started()
    {
        Listen(GEventKey.E_MAIN_STORY_AWAKE_BLESS_TREE_EVENT, () =>
        {
            if (!Player.DBuilding.IsHasBuilding(WishingTree)) _main_story_bless_tree_obj.Active = true;
        });
        Listen(GEventKey.E_TASK_MAIN_UPDATE, CallTree);
        Listen<DataUnlockInfoID>(GEventKey.E_UNLOCK_TIP_END, id =>
        {
            if (id != DataUnlockInfoID.FirstPay) return;
            Speech.Begin(_main_story_first_pay);
            _main_story_first_pay.Object.Active = true;
        });
        Run(CallTreeLater());
    }

    IEnumerator<Wait> CallTreeLater()
    {
        yield return Wait.Until(static () => Player.IsLoadData);
        CallTree();
    }

    void CallTree()
    {
        if (Player.DTask.MainTaskID == _bless_tree_task) Post(GEventKey.E_MAIN_STORY_AWAKE_BLESS_TREE_EVENT);
    }
}
