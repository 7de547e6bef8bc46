using Mosslight.Engine;

namespace Mosslight.SelfPlay;

/// <summary>
/// Answers what comes up by itself: speeches, greetings, gifts, guides and defeats. <see cref="Clear"/> tells whether the map is free then.
/// </summary>
sealed class Interruptions(GameRun run, Hand hand, Diary diary)
{
    /// <summary>Seconds after which the player gives up when there is nothing to answer, and when there always is something new.</summary>
    const float Patience = 60, Longest = 300;

    /// <summary>How fast the player reads, and how many seconds he looks at something new at most.</summary>
    const float LettersPerSecond = 20, LongestLook = 8;

    /// <summary>Seconds of silence after which no further speech is expected, and seconds from one look to the next.</summary>
    const float Calm = 0.6f, Glance = 0.2f;

    static readonly string[] speeches = ["Dialogs/Cover", "DialogWindow/Cover", "Bubble"];

    /// <summary>The buttons that close windows. Those that accept something are tried first. The name of the window comes before the slash.</summary>
    static readonly string[] answers =
    [
        "HeroRaised/Go", "SevenDaysWindow/Pick", "RewardsWindow/Close", "LevelUpWindow/Close", "HeroGetWindow/Close",
        "PlayerLevelWindow/Dim", "FishingWindow/Leave", "RelicRaised/Dim", "Revive/CloseButton", "Confirm/No",
    ];

    /// <summary>The buttons that wake a fallen team where it lies: for free, though not often nor twice in a row, and for diamonds.</summary>
    static readonly string[] wakings = ["Revive/Free", "Revive/Paid"];

    readonly HashSet<string> read = [];
    readonly List<Text> words = [];
    bool hasAsked;

    static SceneObject? Window => UIManager.IsInitialized && UIManager.Instance.CurrentUI() is { IsSelf: true } window ? window.Object : null;

    bool IsMapFree => Window == null && hand.CanTap("TaskMain");

    /// <summary>Taps everything away that lies over the map. False when something stays there.</summary>
    public bool Clear()
    {
        hand.LetGo();
        for (float waited = 0, silent = 0; silent < Patience && waited < Longest; waited += 0.5f)
        {
            if (IsMapFree) return true;
            silent = Answer() ? 0 : silent + 0.5f;
            hand.Wait(0.5f);
        }
        if (IsMapFree) return true;
        diary.Note($"{hand.WhatCovers("TaskMain")} lies over the map");
        return false;
    }

    /// <summary>Waits for a window, and taps through everything that is said about it. False when the window does not come.</summary>
    public bool Opened(string name)
    {
        run.Screen.Until(() => run.Screen.Find(name) != null, 3);
        for (float calm = 0; calm < Calm; calm += Glance)
        {
            hand.Wait(Glance);
            if (Listen()) calm = 0;
        }
        return run.Screen.Find(name) != null;
    }

    /// <summary>Taps through a speech, or where the finger of a guide points. False when there is neither.</summary>
    bool Listen()
    {
        Read();
        if (Array.Exists(speeches, hand.Tap)) return true;
        if (run.Screen.Find("GuideMask/Hand") == null || run.Screen.Find("GuideMask/Hole") is not { } hole) return false;
        diary.Tell("follows the finger");
        run.Screen.Tap(run.Screen.PlaceOf(hole));
        return true;
    }

    /// <summary>Taps whatever takes the topmost speech or window away. False when there is nothing to tap.</summary>
    public bool Answer()
    {
        if (Listen()) return true;
        if (Array.Exists(wakings, Wakes)) return true;
        if (hand.Tap("DefeatWindow/Back"))
        {
            diary.Fell();
            return true;
        }
        if (hand.Tap("NameWindow/NameField"))
        {
            hand.Type("Bryony");
            return hand.Tap("NameWindow/Confirm");
        }
        // The button for what the heroes have gathered is pressed once only: there may be nothing to take yet.
        if (run.Screen.Find("OfflineWindow/Claim") == null) hasAsked = false;
        else if (!hasAsked) return hasAsked = hand.Tap("OfflineWindow/Claim");
        return hand.TapBeside("Elsewhere") || hand.TapBeside("Sidebar/Ground") || Array.Exists(answers, hand.Tap)
            || Window is { } window && CloseButton(window) is { } close && hand.Tap(close);
    }

    /// <summary>Whether the offer to wake the team is gone after a tap on this button.</summary>
    bool Wakes(string button) => hand.Tap(button) && run.Screen.Until(() => !hand.CanTap(button), 1);

    /// <summary>Waits for as long as it takes to read the texts on the screen that are new.</summary>
    void Read()
    {
        var page = run.Screen.Find("Dialogs/Cover")?.Parent ?? run.Screen.Find("Dialogs/Bubble") ?? Window;
        if (page == null) return;
        words.Clear();
        page.GetAll(words);
        int letters = 0;
        foreach (var text in words)
            if (read.Add(text.Content)) letters += text.Content.Length;
        hand.Wait(Math.Min(letters / LettersPerSecond, LongestLook));
    }

    /// <summary>The last close button inside an object, which belongs to the page in front.</summary>
    SceneObject? CloseButton(SceneObject o)
    {
        if (!o.ActiveInTree) return null;
        for (int i = o.ChildCount - 1; i >= 0; i--)
            if (CloseButton(o.Child(i)) is { } found) return found;
        return o.Name is "CloseButton" or "Close" && hand.CanTap(o) ? o : null;
    }
}
