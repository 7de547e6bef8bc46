using Mosslight.Engine;
using Counter = UserData.EventType;
using Target = UIMask.RectData;

/// <summary>Leads the player to the wishing tree and through his first wish.</summary>
public class GuideBootcamp() : BuildingGuide(Counter.GuideBootcamp)
{
    [Bound] int _current_task_id, _dialog_id2;

    protected override void Started()
    {
        Listen<int>(GEventKey.E_TASK_MAIN_INITID, task =>
        {
            if (task != _current_task_id) return;
            Report("guid_bootcamp");
            Point(Counter.None, MainButton("Main_Botton_TaskMain") with { FormId = UIMask.FormType.Persistence, Time = 1 });
        });
        OnStands(() => Enter(UIManager.UIName.GoddessWish));
        On(GEventKey.E_UI_OPENWISH, 0, () => Tell(_dialog_id1));
        OnTold(1, () => PointIn<UIGoddessWish>(static window => WayTo(window, UIGoddessWish.FirstWish, "BtnHp", "BtnAddHp")));
        OnFollowed(2, () => Tell(_dialog_id2));
    }

    /// <summary>What the player presses for a wish: the wish itself, the button that grants it, and the way out of the window.</summary>
    /// <param name="pressed">The key by which the guide knows the wish; <paramref name="granted"/> is that of the button that grants it.</param>
    public static Target[] WayTo(UIGoddessWish window, int wish, string pressed, string granted) => window.GetRectBtn(wish) is not { } place ? [] :
    [
        Spot(place, pressed), Spot(window.GetRectBtnConfirm(), granted), Spot(window.GetReTurn(), GEventKey.E_GUIDE_BTN_GODDESS_RETURN),
    ];
}

/// <summary>Points out the wish that makes room for one more hero, when the player comes to the wishing tree and can afford it.</summary>
public class GoddessActiveAddHero() : Guide(Counter.GuideGoddessAddHeroSeat)
{
    [Bound] int _dialog_id1;
    [Bound] int _active_wish_id = UIGoddessWish.SeatWish;

    protected override void Started()
    {
        Listen(GEventKey.E_UI_OPENWISH, () =>
        {
            if (Reached != 0 || Windows.CurrentUI() is not UIGoddessWish window || !Player.DUnlock.IsUnlock(DataUnlockInfoID.HeroTeam)
                || !window.IsItemCanUpdate(_active_wish_id) || !window.IsEnoughToUpgrade(_active_wish_id)) return;
            Player.DPlayer.EventLog(Counter.GuideGoddessAddHeroSeat, 1);
            Tell(_dialog_id1);
        });
        On(GEventKey.E_UI_INTERFSACE_GetDIALOG_END, 1, () => PointIn<UIGoddessWish>(window =>
            GuideBootcamp.WayTo(window, _active_wish_id, "BtnReturn", "BtnGoddessAddReturn")));
    }
}
