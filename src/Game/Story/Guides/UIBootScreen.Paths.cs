using System.Numerics;
using Mosslight.Engine;

// The ways that tasks and guides name by their row in the path table.
public partial class UIBootScreen
{
    const float PathLineStays = 15, NodeReach = 100, HoleTime = 1;

    /// <summary>How far above a monster or gathering place the camera looks, in world units.</summary>
    static readonly Vector2 aboveHead = new(0, 2);

    static Vector2 MoveOrigin => RoleManager.Instance.MoveOrigin;

    void ShowPath(int id)
    {
        Begin();
        if (!GConfigData.Instance.DataPath.TryGetInfo(id, out var path)) Log.Error($"The path {id} is missing");
        else if (PanType(path) is { } target)
        {
            // A goal of the first seven days may lie far ahead of the main task.
            if (path.Pos is [var x, var y, ..] && SceneContents.Of(Object.Scene).IsHidden(new(x, y))) PlayerTip.Show("map_unlock");
            Post(GEventKey.E_UI_INTERFSACE_GUID_REFRESH_BOSS_POS, IsForMainTask(path));
            GoPos(target, _default_speed);
            if (RoleManager.Instance.RolesPosition(out var team))
                RoleManager.Instance.ShowPathLine(team, target, PathLineStays);
            return;
        }
        ShowControls(true);
    }

    /// <summary>Whether a path is that of the main task. Only then does the camera go on to the boss of that task, wherever he stands.</summary>
    static bool IsForMainTask(DataPathItem path) =>
        GConfigData.Instance.DTask.TryGetInfo(GUserData.Instance.DTask.MainTaskID, out var task) && task.Path == path.ID;

    /// <summary>
    /// Whether the player's own level lets a hero rise higher than any of his heroes has. If not, he needs experience first, which monsters bring.
    /// </summary>
    static bool IsHigherHeroAllowed => GConfigData.Instance.DHero.HighestLevelNow > GUserData.Instance.DHero.HeroMaxLevel;

    /// <returns>The place that the camera has to show; null if the path leads to a window, a button or a message.</returns>
    Vector2? PanType(DataPathItem path)
    {
        switch (path.Type)
        {
            case PathType.Monster when path.Desc != "" && IsHigherHeroAllowed:
                UIManager.Instance.BackMain();
                PointAt(path.Desc);
                break;
            case PathType.Monster or PathType.Building:
                var place = (path.Type == PathType.Monster ? NearestMonster(path.Value) : null) ?? PlaceOf(path);
                if (place != null) LeaveWindows();
                return place;
            case PathType.Resources:
                UIManager.Instance.BackMain();
                var node = ActorManager.Instance.NearestActorRes(MoveOrigin, NodeReach, GameActor.Type.MAP_RESOURCE, (DataMapResourceType)path.Value);
                if (node == null) return null;
                FarActors.Pause(true, this);
                return node.WorldPosition + aboveHead;
            case PathType.TextPrompts:
                PlayerTip.Show(path.Desc);
                break;
            case PathType.InterfaceGuidance when path.Value != 0:
                OpenWindow(path.Value);
                PointAt(path.Desc);
                break;
            case PathType.InterfaceGuidanceArrow:
                OpenWindow(path.Value);
                Run(ShowArrow(path));
                break;
        }
        return null;
    }

    static Vector2? PlaceOf(DataPathItem path)
    {
        if (path.Pos is [var x, var y, ..]) return new(x, y);
        Log.Error($"The path {path.ID} has no place");
        return null;
    }

    static Vector2? NearestMonster(int id)
    {
        GameActor? nearest = null;
        float best = float.MaxValue;
        foreach (var actor in ActorManager.Instance.ActorInFarScreen(MoveOrigin))
        {
            if (actor.IsDie || actor.ActorType != GameActor.Type.MONSTER || actor.ConfigID != id) continue;
            float distance = Vector2.DistanceSquared(actor.HitPoint, MoveOrigin);
            if (distance < best) (nearest, best) = (actor, distance);
        }
        return nearest?.WorldPosition + aboveHead;
    }

    /// <summary>Opens a window by its number. -1 stands for the main screen itself.</summary>
    static void OpenWindow(int name)
    {
        UIManager.Instance.BackMain();
        if (name != -1) UIManager.Instance.OpenUI((UIManager.UIName)name);
    }

    static IEnumerator<Wait> ShowArrow(DataPathItem path)
    {
        if (path.Value != -1) yield return Wait.Until(() => UIManager.Instance.IsUIOnShowing((UIManager.UIName)path.Value));
        yield return Wait.Frame; // a window that has never been open before listens from now on
        Post(GEventKey.E_UI_INTERFSACE_GUID_BTN_ARROW, path.Desc);
    }

    void PointAt(string key)
    {
        if (key == "") return;
        if (!UIManager.Instance.GetRect(key, out var button))
        {
            Log.Error($"No button is known as '{key}'");
            return;
        }
        // A moment later: the press that has led here also ends the guide that pointed at what was pressed.
        Later(() => Post(GEventKey.E_UI_INTERFSACE_GUID_OPEN, new UIMask.ScreenPos(
            [new(button, UIMask.FormType.WeakGuidance, key, HoleTime)], IsActionStop: isPaused => FarActors.Pause(isPaused, this))), 0);
    }
}
