using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Collects what lies ready: letters, points and boxes of the day and the week, goals of the first seven days.</summary>
sealed class Gifts(Person me)
{
    const int MostTaps = 40;

    public void All()
    {
        me.Diary.Tell("collects what lies ready");
        if (FromMenu("Mail", "MailWindow")) me.Hand.Tap("MailWindow/ClaimAll");
        if (FromMenu("Tasks", "TasksWindow"))
        {
            Take("TasksWindow");
            Boxes();
            if (me.Hand.Tap("TasksWindow/Weekly")) Take("TasksWindow");
            Boxes();
        }
        if (me.Interruptions.Clear() && me.Hand.Tap("SF/Benefits") && me.Interruptions.Opened("ActivityWindow")) Take("ActivityWindow");
        me.Interruptions.Clear();
    }

    bool FromMenu(string button, string window) =>
        me.Interruptions.Clear() && me.Hand.Tap("SF/Menu") && me.Interruptions.Opened($"Sidebar/{button}") && me.Hand.Tap($"Sidebar/{button}")
        && me.Interruptions.Opened(window);

    /// <summary>Presses everything in a window that says "Claim" or carries a red dot, once each.</summary>
    public void Take(string window)
    {
        var pressed = new HashSet<SceneObject>();
        for (int i = 0; i < MostTaps && me.Run.Screen.Find(window) is { } page && Next(page, pressed) is { } next; i++)
        {
            pressed.Add(next);
            if (!me.Hand.ScrollTo(next) || !me.Hand.Tap(next)) continue;
            me.Hand.Wait(1);
            Thank();
        }
    }

    /// <summary>Closes the windows that show what has been given.</summary>
    void Thank()
    {
        for (int i = 0; i < 5 && (me.Hand.Tap("RewardsWindow/Close") || me.Hand.Tap("HeroGetWindow/Close")); i++) me.Hand.Wait(0.7f);
    }

    static SceneObject? Next(SceneObject o, HashSet<SceneObject> pressed)
    {
        if (!o.ActiveInTree) return null;
        if (o.Name == "Claim" && !pressed.Contains(o)) return o;
        if (o.Name == "RedDot" && o.Parent is { } marked && !pressed.Contains(marked)) return marked;
        for (int i = 0; i < o.ChildCount; i++)
            if (Next(o.Child(i), pressed) is { } found) return found;
        return null;
    }

    void Boxes()
    {
        me.Hand.Wait(1);
        var boxes = new List<UITaskDailyBox>();
        me.Run.Screen.Find("TasksWindow")?.GetAll(boxes);
        if (boxes.Find(box => box.BoxState == UITaskDailyBox.State.Finish) is not { } box || !me.Hand.Tap(box.Object)) return;
        me.Hand.Wait(1.5f);
        Thank();
    }
}
