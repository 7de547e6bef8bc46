using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows the widgets for items, prices and heroes with the game's own tables.</summary>
public sealed class GalleryItems : Component
{
    const int Diamond = 2000, Coin = 2001, HeroFood = 2103;

    [Bound] UIRewardNode rewards = null!;
    [Bound] UIRewardItemPlus[] claims = [];
    [Bound] UIConsumeNode costs = null!;
    [Bound] UIConsumeTip price = null!;
    [Bound] UIRewardTip icons = null!;
    [Bound] UIAttrAddition attributes = null!;
    [Bound] UIHeroInfo[] heroes = [];
    [Bound] UIButtonIAP buy = null!;
    [Bound] UIHeroUpgradeSuccess raised = null!;

    protected override void Started()
    {
        var gains = new List<DataReward> { new(Diamond, 120), new(Coin, 5000), new(HeroFood, 40) };
        rewards.ShowRewardTip(gains);
        costs.ShowRewardTip(gains);
        icons.UpdateRewardTip(gains);
        for (int i = 0; i < claims.Length; i++)
            claims[i].SetData(Coin, 100 * (i + 1), (UIRewardItemPlus.RewardStatusType)i, () => claims[^1].Hide());
        price.UpdateData(new List<DataConsumeItem>
        {
            new() { type = DataConsumeType.Item, id = Coin, num = 0 }, new() { type = DataConsumeType.Item, id = HeroFood, num = 800 },
            new() { type = DataConsumeType.PlayerLevel, num = 12 },
        }, is_show_inventory: true);
        attributes.SetData([new() { attr = DataAttributeType.Attack, val = 12 }, new() { attr = DataAttributeType.LifePecent, val = 250 }]);
        int[] ids = [1, 104, 211, 310];
        for (int i = 0; i < heroes.Length; i++) heroes[i].UpdateInfo(UserData.TeamType.World, ids[i]);
        buy.OrderID = GConfigData.Instance.DOrder.DicData.Keys.First();
        Every(ShowOffer, 1, 1);
    }

    /// <summary>Brings the buy button up to date, as in the game its window does when the goods have come.</summary>
    void ShowOffer()
    {
        buy.SetText(null);
        buy.CheckIsHandling();
    }

    void RaiseStar() => raised.ShowStar(new() { ID = 310, Level = 24, StarLevel = 4 }, 612, 4820);
    void BreakThrough() => raised.ShowBreak(new() { ID = 211, Level = 40, StarLevel = 1 }, 612, 4820);
    void Seat() => UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, UserData.TeamType.Tower_Strength);
    void NewHero(int hero) => UIManager.Instance.OpenUI(UIManager.UIName.HeroGet, new UIHeroGet.OpenInfo(hero));

    void Celebrate() => UIManager.Instance.OpenUI(UIManager.UIName.CommonLevelUp, new UICommonLevelUp.CommonLevelUpParam
    {
        Level = 7,
        DescList = ["The pot holds a little more.", "Two more scrolls a day."],
        GainText = "New recipes",
        RewardList = [Diamond, Coin, HeroFood],
    });
}
