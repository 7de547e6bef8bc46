using Mosslight.Engine;

/// <summary>
/// Lists the loot of a stay on the archer tower, which the player has already picked up piece by piece. The window is loaded when the stay
/// begins, to record every piece that finds room in the bag.
/// </summary>
public class UIArcherTowerFinish : UIBase
{
    [Bound] UIRewardNode _reward_node = null!;
    [Bound] SceneObject _not_reward_node = null!;
    [Bound] UIButtonAds _btn_ads = null!;
    [Bound] Text _text_time = null!;

    readonly TowerLoot loot = new();
    bool isRecording;

    protected override void Created()
    {
        base.Created();
        _btn_ads.StrAdPlace = GAdPlace.AD_PLACE_ARCHER_TOWER_FINISH;
        _btn_ads.OnWatchAdFinish = Close;
        Listen(GEventKey.E_ARCHER_TOWER_START, () =>
        {
            loot.Clear();
            isRecording = true;
        });
        Listen<DataReward>(GEventKey.E_DROP_ITEM, drop =>
        {
            if (isRecording && GUserData.Instance.DItem.IsRoomFor(drop.type))
                loot.Add(drop, GConfigData.Instance.DItem.Type(drop.type) == DItemType.Equipped);
        });
        Listen<int>(GEventKey.E_ARCHER_TOWER_END, ShowLoot);
    }

    void ShowLoot(int seconds)
    {
        isRecording = false;
        var rewards = loot.All;
        _text_time.Content = GConfigData.Instance.DLanguage.GetStringFormat("time", $"{seconds / 60:D2}", $"{seconds % 60:D2}");
        _not_reward_node.Active = rewards.Count == 0;
        _reward_node.ShowRewardTip(rewards, isTaken: true);
        _btn_ads.UpdateRewards(rewards);
        _btn_ads.EnableShow(_btn_ads.HasBonus);
    }

    /// <summary>Closes the window, and only then reports the team's defeat if it has fallen during the stay.</summary>
    public override void Close()
    {
        base.Close();
        RoleManager.Instance.HeroDie();
    }
}
