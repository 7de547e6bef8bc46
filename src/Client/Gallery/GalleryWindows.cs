using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows what the game's windows and messages can do, with a button for each.</summary>
public sealed class GalleryWindows : GameBehaviour
{
    const int Coin = 2001, Herb = 2003;

    static GUserDataPop Queue => GUserData.Instance.DPop;

    [Bound] Template page = null!;
    [Bound] SceneObject counter = null!;
    [Bound] Text count = null!;
    int coins = 100;

    protected override void Started()
    {
        foreach (var name in new[] { UIManager.UIName.Notice, UIManager.UIName.Offline, UIManager.UIName.FirstPay }) MakePage(name);
        Post(GEventKey.E_UI_TIP_ADD_FLY_TARGET, new UITip.FlyTarget(DataItemFlyTarget.Coin, counter));
        Listen<int>(GUserDataItem.ItemTextEventKey(Coin), n => count.Content = $"{n}");
        Listen(GUserDataItem.ItemEventKey(Coin), () => count.Content = $"{coins}");
    }

    void MakePage(UIManager.UIName name) => page.Copy<GalleryPage>().Register(name);

    void OnWindow() => UIManager.Instance.OpenUI(UIManager.UIName.Notice, "A window");

    void OnQueue()
    {
        Queue.AddPopUI(UIManager.UIName.Notice, "First of three");
        Queue.AddPopUI(UIManager.UIName.Offline, "Second of three");
        Queue.PopUI(UIManager.UIName.FirstPay, "Last of three");
    }

    void OnToast() => Post(GEventKey.E_UI_TIP_SHOW, "Chase the monsters away first");
    void OnLocked() => FeatureAccess.Refuse(DataUnlockInfoID.Shop);

    void OnFound()
    {
        Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.PowerUpdate, 12310, 12480));
        Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.NoNumber, Herb, 1));
        Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.Number, Coin, 12));
    }

    void OnCoins()
    {
        var middle = Runtime.Service<Pointers>().Get().Position;
        coins += 25;
        Post(GEventKey.E_UI_TIP_FLY_MUL,
            new UITip.FlyMulInfo(DataItemFlyTarget.Coin, Coin, new Vector3(middle, 0), coins - 25, 25, coins));
    }

    void OnItem() => Post(GEventKey.E_UI_TIP_ITEM, new UITip.ItemInfo(Coin, counter));
    void OnName() => Post(GEventKey.E_UI_TIP_NAME, "ui_settings");
    void OnWhite() => Post(GEventKey.E_UI_WHITE_SCREEN, new UIWhiteScreen.Info(() => count.Content = "white"));

    void OnConfirm() => Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
    {
        Title = "Sunny Steppe", Content = "Walk through the portal to Sunny Steppe? Your team gets all health back on the way.",
        TextConfirm = "Go there", TextCancel = "Stay here", Icon = "ui/pin_purple",
        ActionConfirm = isYes => count.Content = $"{isYes}",
    });

    void OnRewards() => UIManager.Instance.OpenUI(UIManager.UIName.RankRewardGet, new UIRankRewardGet.OpenInfo(
    [
        new() { ID = 2117, Value = 1 }, new() { ID = 2000, Value = 100 }, new() { ID = 2703, Value = 2 }, new() { ID = 2503, Value = 3 },
        new() { ID = 2100, Value = 60 }, new() { ID = Coin, Value = 5000 }, new() { ID = 2108, Value = 40 },
    ]));

    void OnFault() => Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Fault { Code = 1006 });
    void OnWait() => NetWait.Begin();

    void OnReconnect()
    {
        Post(GEventKey.E_NET_RECONNET, true);
        Later(() => Post(GEventKey.E_NET_RECONNET, false), 3);
    }

    void OnOrder()
    {
        Post(GEventKey.E_NET_WAIT_ORDER, true);
        Later(() => Post(GEventKey.E_NET_WAIT_ORDER, false), 4);
    }

    void OnLanguage()
    {
        var user = GUserData.Instance;
        user.SetAppLanguage(user.AppLanguage == SystemLanguage.English ? SystemLanguage.ChineseSimplified : SystemLanguage.English);
    }
}
