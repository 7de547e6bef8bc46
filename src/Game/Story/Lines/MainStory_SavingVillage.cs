using System.Numerics;
using Mosslight.Engine;

/// <summary>The story in which the village is saved: bandits have occupied the mill, and the fairy Pip leads the team there to beat them.</summary>
public class MainStory_SavingVillage : MainStoryLine
{
    const int Cleared = 7, MillCircle = 1019;
    const float LookAround = 0.1f, Near = 10, Begins = 0.5f;

    /// <summary>The bandits. They appear when the story shows them, and never return once they are beaten.</summary>
    [Bound] MonsterCreator _step_2_monster_creator = null!;
    [Bound] MainStoryFairy _main_story_fairy = null!;

    /// <summary>The mill as it looks before the village is saved, and after.</summary>
    [Bound] SceneObject _mill_asleep = null!, _mill_awake = null!;

    int first;

    protected override EventKey<int> NextKey => GEventKey.E_MAIN_STORY_SAVING_VILLAGE_NEXT_STEP;
    protected override IReadOnlyDictionary<int, DataMainStoryItem> Rows => Table.DicDataSavingVillage;

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => _step_2_monster_creator.IsInit && Player.IsLoadData);
        _step_2_monster_creator.DisableRevive();
        _step_2_monster_creator.Object.Active = false;
        if (Player.DPlayer.EventNumber(UserData.EventType.IsVillageSaved) != 0)
        {
            WakeMill();
            End();
            yield break;
        }
        Listen<Vector2>(GEventKey.E_MAIN_STORY_SAVING_VILLAGE, start =>
        {
            first = (int)start.Y;
            Later(Invokes, start.X);
        });
        _step_2_monster_creator.ActionClearMonster = _ => PostEventNext(Cleared);

        // The story begins at the mill as soon as its moss circle is lit, and anew when a player comes back who left the game in the middle.
        yield return Wait.Until(() => Player.DBuilding.IsHasBuilding(MillCircle) && IsTeamNear(Near) && Speech.IsScreenFree);
        Post(GEventKey.E_MAIN_STORY_SAVING_VILLAGE, new Vector2(Begins, 1));
    }

    void WakeMill() => (_mill_asleep.Active, _mill_awake.Active) = (false, true);

    /// <summary>Begins the story, but not while somebody else speaks: the light that reaches the mill runs on to the tower, and the fairy says so.</summary>
    void Invokes()
    {
        if (Speech.IsHeard) Later(Invokes, Begins);
        else GoTo(first);
    }

    protected override void Act(int step)
    {
        // Who steers while the bandits speak would call the camera away from them.
        if (step == 2) TouchBlocker.Instance.Block(this);
        else TouchBlocker.Instance.Free(this);
        switch (step)
        {
            case 4:
                Hold(true);
                ShowControls(false);
                _main_story_fairy.Appear(() =>
                {
                    PostEventNext();
                    ShowControls(false);
                });
                break;
            case 9:
                ZREvents.Instance.DeleteEvent(NextKey);
                Player.DPlayer.EventLog(UserData.EventType.IsVillageSaved, 1);
                End();
                break;
            case < 9: DoRow(); break;
        }
    }

    protected override void CameraMove()
    {
        if (CurrentStep == 1) LookAt(Place);
        else if (CurrentStep == 3) LookAt(Team.TeamPosition);
    }

    protected override void MoveToTarget()
    {
        if (CurrentStep != 6)
        {
            NormalMoveToTarget();
            return;
        }
        Post(GEventKey.E_SET_TASK_IMG, false);
        Follow(_main_story_fairy, static () => Post(GEventKey.E_SET_TASK_IMG, true));
    }

    protected override void ShowDialog()
    {
        switch (CurrentStep)
        {
            case 2:
                _step_2_monster_creator.Object.Active = true;
                Later(ShowDialogStep2, LookAround);
                break;
            case 5: Talk(_main_story_fairy.Object); break;
            case 8:
                WakeMill();
                Talk();
                break;
        }
    }

    void ShowDialogStep2()
    {
        var bandits = _step_2_monster_creator.Monsters;
        Talk(bandits[2].Object, bandits[1].Object, bandits[3].Object);
    }
}
