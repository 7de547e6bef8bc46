/// <summary>
/// The story of how the hero Alaric helps in the first dungeon: the team begins the fight without him, he offers his help
/// and stays until the end. The dungeon starts the story and tells it where the first fight will be.
/// </summary>
public class MainStory_HeroSupport : MainStoryLine
{
    const float FightFor = 3, Arrives = 1;
    const int FoughtEnough = 3;

    MonsterCreator _monster_creator = null!;
    UIHeroSupport _node_hero_support = null!;

    protected override EventKey<int> NextKey => GEventKey.E_MAIN_STORY_DUNGEON_HERO_SUPPORT_NEXT_STEP;
    protected override IReadOnlyDictionary<int, DataMainStoryItem> Rows => Table.DicDataDungeonHeroSupport;

    protected override void Created() => Enabled = false;

    public void Wake(MonsterCreator first, UIHeroSupport banner)
    {
        (_monster_creator, _node_hero_support) = (first, banner);
        Enabled = true;
        Listen(GEventKey.E_UI_DUNGEON_FINISH, End); // a quick victory or defeat leaves nothing to help with
        Event();
        GoTo(1);
    }

    protected override void Act(int step)
    {
        switch (step)
        {
            case 1 or 4: DoRow(); break;
            case 2:
                Every(WaitForFight, 0, 0);
                break;
            case 5:
                int[] guest = GConfigData.Instance.DParameter.Data.HeroSupport;
                var place = Team.TeamPosition;
                Team.AddHeroSupport(guest[0], guest[1], guest[2], guest[3], isAppearing: true, role => role.SetRandomPosition(place));
                PostEventNext();
                break;
            case 6:
                Hold(true);
                Later(InvokeCall, Arrives);
                break;
            case 7:
                Hold(true); // Alaric is there by now, and waits like the others
                _node_hero_support._action = InvokeCall;
                _node_hero_support.Show(GConfigData.Instance.DParameter.Data.HeroSupport[0]);
                break;
            case 8: Player.DPlayer.EventLog(UserData.EventType.IsDungeonHeroSupport, 1); break;
        }
    }

    protected override void ShowDialog()
    {
        UIManager.Instance.OpenUI(UIManager.UIName.DialogIcon,
            new DialogIconUI.DialogData(Dialog, UserData.EventType.IsDungeonHeroSupport, () => PostEventNext()));
        Hold(true);
    }

    void WaitForFight()
    {
        bool isOver = true;
        foreach (var monster in _monster_creator.Monsters.Values)
        {
            if (monster.IsDie) continue;
            isOver = false;
            if (monster.SkillCon.AttackTarget == null) continue;
            CancelLater(WaitForFight);
            Later(StepTwoFightForSeconds, FightFor);
            return;
        }
        if (!isOver) return;
        CancelLater(WaitForFight);
        StepTwoFightForSeconds();
    }

    void StepTwoFightForSeconds() => PostEventNext(FoughtEnough);

    void InvokeCall() => PostEventNext();
}
