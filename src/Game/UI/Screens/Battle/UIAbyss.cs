using Mosslight.Engine;
using Mode = UIManager.UIOpenMode;
using Window = UIManager.UIName;

/// <summary>The levels of the abyss that are open: the boss of each, and what he guards.</summary>
public class UIAbyss : UIBase
{
    const int Key = 2117, ResourcesTab = 1;

    [Bound] UIHeroFigure _boss = null!;
    [Bound] Text _text_name = null!, _text_key = null!;
    [Bound] SceneObject _btn_left = null!, _btn_right = null!;
    [Bound] UIRewardNode _show = null!;
    [Bound] Button _btn_challenge = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;
    static Response.AbyssData Abyss => Player.Data.Abyss;

    protected override void Started() => Listen(GUserDataItem.ItemEventKey(Key), Refresh);

    public override void Open(object? value)
    {
        base.Open(value);
        (value as System.Action)?.Invoke();
        ShowLevel();
        Refresh();
        Player.DAbyss.GetRankReward(CheckRankReward);
    }

    protected override void DoClose() => CancelLater(AddKeyTime);

    void ShowLevel()
    {
        var row = Config.DAbyss.Info(Abyss.Level);
        _boss.UpdatePuppet(Config.DMonster.Info(row.Boss[0]).PrefabPath);
        _text_name.Content = Config.DLanguage.GetStringFormat("stage", row.Wave, Config.DLanguage.GetString(row.Name));
        _show.ShowTip(row.Show);
        _btn_left.Active = Abyss.Level > 1;
        _btn_right.Active = Abyss.Level < Abyss.MaxLevel;
    }

    void Refresh()
    {
        if (!IsSelf) return;
        CancelLater(AddKeyTime);
        int keys = Player.DItem.ItemValue(Key);
        _btn_challenge.LooksOff = keys < 1;
        if (keys > 0) _text_key.Content = Config.DLanguage.GetStringFormat("abyss_key", $"{keys} / 1");
        else
        {
            Every(AddKeyTime, 0, 1);
            Player.CheckDailyItem();
        }
    }

    /// <summary>Shows the time until the next key, which comes with the gifts of the server's new day.</summary>
    void AddKeyTime()
    {
        var time = TimeSpan.FromSeconds(Player.SecondsToNextDay);
        _text_key.Content = Config.DLanguage.GetStringFormat("restore_cd", $"{time.Hours:D2}", $"{time.Minutes:D2}", $"{time.Seconds:D2}");
    }

    /// <summary>Shows last week's prize. If there is none, the player is told so only once while the game runs.</summary>
    static void CheckRankReward(List<UserData.Item> prize)
    {
        if (prize.Count > 0) UIManager.Current?.OpenUI(Window.RankRewardGet, new UIRankRewardGet.OpenInfo(prize), Mode.Add);
        else if (!Player.AbyssRankReward) PlayerTip.Show("no_rank_no_reward");
        Player.AbyssRankReward = true;
    }

    void OnClickTurn(int step)
    {
        Abyss.Level += step;
        ShowLevel();
    }

    void OpenShop() => UIManager.Instance.OpenUI(Window.EasyShop, DataShopType.Abyssal, Mode.Add);
    void OnBuyKey() => UIManager.Instance.OpenUI(Window.Shop, new ShopUI.Param(ResourcesTab, TitleType.Advertising));
    void OnClickRank() => UIManager.Instance.OpenUI(Window.Rank, DataRankType.Abyss, Mode.Add);

    void OnClickChallenge()
    {
        if (!FeatureAccess.CanEnter(DataUnlockInfoID.Abyss)) return; // a goal of the first seven days may lead here early
        if (Player.DItem.ItemValue(Key) < 1) PlayerTip.Show("get_key");
        else if (Player.Data.NickName == "") UIManager.Instance.OpenUI(Window.Name, null, Mode.Add);
        else UIManager.Instance.OpenUI(Window.HeroTeam, UserData.TeamType.AfissureAbyss);
    }
}
