using System.Numerics;

namespace Mosslight.SelfPlay;

/// <summary>Walks the team with the joystick on the screen, round corners and, for long ways, through the portals of the map.</summary>
sealed class Feet(GameRun run, Hand hand, Eyes eyes)
{
    const float Stride = 0.1f, StuckAfter = 6, FarAway = 45;

    /// <param name="near">The distance at which the place counts as reached.</param>
    /// <param name="stop">Asked all the way; true ends the walk early.</param>
    /// <returns>False when the team is beaten or stuck, or a window lies over the map.</returns>
    public bool GoTo(Vector2 place, float near = 1, Func<bool>? stop = null)
    {
        if (eyes.Way(eyes.Place, place) > FarAway) TakePortal(place);
        float best = float.MaxValue, stuck = 0;
        while (Vector2.Distance(eyes.Place, place) > near)
        {
            if (stop?.Invoke() == true) break;
            if (eyes.IsTeamDown || !hand.CanTap("TaskMain") || stuck > StuckAfter)
            {
                hand.LetGo();
                return false;
            }
            hand.Steer(eyes.Direction(place));
            hand.Wait(Stride);
            float left = eyes.Way(eyes.Place, place);
            if (float.IsInfinity(left)) left = Vector2.Distance(eyes.Place, place);
            stuck = left < best - 0.2f ? 0 : stuck + Stride;
            best = Math.Min(best, left);
        }
        hand.LetGo();
        return true;
    }

    /// <summary>Opens the map and taps the portal from which the way is shortest, if that saves much.</summary>
    void TakePortal(Vector2 place)
    {
        if (!MapNodeForUI.IsInitialized) return;
        float walk = eyes.Way(eyes.Place, place), best = walk - FarAway / 2;
        BuildingTransmit? gate = null;
        foreach (var portal in MapNodeForUI.Instance.Transmits)
        {
            if (!portal.IsHas) continue;
            float way = eyes.Way(portal.RoleMovePosition, place);
            if (way < best) (best, gate) = (way, portal);
        }
        if (gate == null || !hand.Tap("Foot/Map")) return;
        hand.Wait(1);
        var marks = new List<UIMapTransmit>();
        run.Screen.Find("MapWindow")?.GetAll(marks);
        int index = MapNodeForUI.Instance.Transmits.TakeWhile(portal => portal != gate).Count();
        if (index < marks.Count && marks[index].Object.Find("Open") is { } mark && hand.DragTo(mark) && hand.Tap(mark)) hand.Agree();
        run.Screen.Until(() => hand.CanTap("TaskMain"), 20);
    }
}
