using System.Numerics;
using Mosslight.Engine;
using Counter = UserData.EventType;
using Window = UIManager.UIName;

/// <summary>A guide that opens the window of a building that the player has just built, and explains it.</summary>
public abstract class BuildingGuide(Counter counter) : Guide(counter)
{
    /// <summary>Seconds from the beginning of the building work until the window opens: the dust settles, and one sees what has been built.</summary>
    const float BuildTakes = 3.2f;

    [Bound] protected int _current_build_id;
    [Bound] protected int _dialog_id1;

    /// <summary>Runs an action when the building has been built, whatever steps of this guide the player has seen.</summary>
    protected void OnStands(System.Action act) => Listen<int>(GEventKey.E_BUILD_DATA_INITID, id =>
    {
        if (id == _current_build_id) act();
    });

    protected void OnBuilt(System.Action act) => On(GEventKey.E_BUILD_DATA_INITID, _current_build_id, 0, act);

    /// <summary>Opens the building's window when the player has seen the new building and nothing else is on the screen.</summary>
    protected void Enter(Window window) => Run(EnterLater(window));

    static IEnumerator<Wait> EnterLater(Window window)
    {
        yield return Wait.Seconds(BuildTakes);
        if (Windows.IsUIOnShowing(window)) yield break; // the player was faster
        yield return Wait.Until(static () => Speech.IsScreenFree);
        Windows.OpenUI(window);
    }
}

public class GuideForge() : BuildingGuide(Counter.GuideForge)
{
    [Bound] int _dialog_id2;

    protected override void Started()
    {
        OnBuilt(() =>
        {
            Report("guid_forge");
            Enter(Window.Forge);
        });
        On(GEventKey.E_UI_OPENFORGE, 1, () => Tell(_dialog_id1));
        OnTold(2, () => PointIn<UIForge>(static window => [Press(window.GetBtnForgeWash(), "BtnForgeWash")]));
        OnFollowed(3, () => Tell(_dialog_id2));
    }
}

/// <summary>Explains the goddess's statue. The equipment that is put on it strengthens all heroes.</summary>
public class GuideGoddess() : BuildingGuide(Counter.GuideGuddess)
{
    protected override void Started()
    {
        OnBuilt(() =>
        {
            Report("guid_goddess_equip");
            Enter(Window.Equip);
        });
        On(GEventKey.E_UI_OPENEQUIP, 1, () => Tell(_dialog_id1));
        OnTold(2, () =>
        {
            if (Player.DEquip.EquipForPosition(DataEquipPosition.Weapon).Count > 0) // nobody has to look into an empty bag
                PointIn<UIEquip>(static window => [Spot(window.GuideRect(), "BtnEquipItem")]);
        });
        OnFollowed(3, () => PointIn<UIEquip>(static window =>
            [Spot(window.GuideSel(), "BtnEquipSel"), Spot(window.GuideWear(), "BtnEquipWear", UIMask.FormType.Persistence)]));
    }
}

public class GuideDungeon() : BuildingGuide(Counter.GuideDungeon)
{
    protected override void Started()
    {
        OnBuilt(() =>
        {
            Report("guid_dungeon");
            Enter(Window.Dungeon);
        });
        On(GEventKey.E_UI_OPENDUNGEON, 1, () => Tell(_dialog_id1));
    }
}

/// <summary>Leads the player to drawing his first card in the tavern, and then shows him where his next task is.</summary>
public class GuidePub() : BuildingGuide(Counter.GuidePub)
{
    const int NextTask = 113, PanSpeed = 30;

    [Bound] int _dialog_id2;

    protected override void Started()
    {
        OnBuilt(() => Enter(Window.Pub));
        Listen(GEventKey.E_UI_OPENPUB, () =>
        {
            if (Reached == 1 && !HasDrawn) Tell(_dialog_id1);
        });
        OnTold(1, () => PointIn<UIPub>(static window =>
        {
            window.OnPubBtnClick();
            return [Spot(window.GetGet(), "BtnPubGet"), Press(window.GetClose(), "BtnPubClose")];
        }));
        OnFollowed(2, () => TellInWindow(_dialog_id2, ShowNextTask));
        Run(Resume());
    }

    /// <summary>
    /// Opens the tavern again for a player who left the game before he took his first card. He needs the hero on that card to go on.
    /// </summary>
    IEnumerator<Wait> Resume()
    {
        yield return Wait.Until(static () => Player.IsLoadData);
        // The program may have ended when the server had heard of the new tavern, but not yet of this guide.
        if (Reached == 0 && Player.DBuilding.IsHasBuilding(_current_build_id) && Player.DTask.MainTaskID <= NextTask)
            Player.DPlayer.EventLog(Counter.GuidePub, 1);
        if (Reached is 1 or 2 && !HasDrawn) Enter(Window.Pub);
    }

    static bool HasDrawn => Player.DPlayer.EventNumber(Counter.PubRecruitment) > 0;

    static void ShowNextTask()
    {
        var path = GConfigData.Instance.DataPath.Info(GConfigData.Instance.DTask.InfoMain(NextTask).Path);
        Post(GEventKey.E_UI_INTERFSACE_GUID_CUSTOM, new Vector3(path.Pos[0], path.Pos[1], PanSpeed));
    }
}

/// <summary>Explains how to get several times the fragments of a card in the tavern, for as many times its price.</summary>
public class GuideMul() : Guide(Counter.GuideMul)
{
    [Bound] int _dialog_id1;

    protected override void Started()
    {
        On(GEventKey.E_UI_OPENMULUNLOCK, 0, () => Tell(_dialog_id1));
        OnTold(1, () => PointIn<UIPub>(static window => [Spot(window.GuideMulBtn(), "BtnForgeAdd", UIMask.FormType.Persistence)]));
    }
}
