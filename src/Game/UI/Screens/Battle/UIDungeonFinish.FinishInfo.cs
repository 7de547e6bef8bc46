public partial class UIDungeonFinish
{
    /// <summary>How a fight has ended, told with <see cref="GEventKey.E_UI_DUNGEON_FINISH"/>.</summary>
    public class FinishInfo
    {
        public bool IsWin;
        public List<DataReward>? Rewards = [];

        /// <summary>Whether the rewards are still to be granted.</summary>
        public bool IsReceiveRewards = true;

        /// <summary>Whether the rewards were promised, or paid for with a ticket. The player then gets them also with a full bag.</summary>
        public bool IsPromised;

        /// <summary>Whether no advert may add to the rewards.</summary>
        public bool IsNoAdsReward;
        public int ID;
        public bool IsShowGetBtn = true;

        public int ArenaScoreOld, ArenaScoreDiff;

        /// <summary>How long the fight took, in whole seconds; 0 is not shown.</summary>
        public int SpendTime;
    }
}
