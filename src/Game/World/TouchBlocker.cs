using Mosslight.Engine;

/// <summary>
/// Keeps the player from tapping and steering while something goes on by itself: a journey, a spirit's work, loot that flies in. It
/// ends when every component that asked for it has called <see cref="Free"/> or was destroyed.
/// </summary>
public class TouchBlocker : ZRSingletonMono<TouchBlocker>
{
    readonly List<Component> wishes = [];

    protected override void Created() => GSceneManager.Instance.Clearing += wishes.Clear;

    public void Block(Component by)
    {
        if (wishes.Contains(by)) return;
        wishes.Add(by);
        if (wishes.Count == 1) Post(GEventKey.E_UI_MAIN_ENABLE_NO_TOUCH, true);
    }

    public void Free(Component by)
    {
        if (wishes.Remove(by) && wishes.Count == 0) Post(GEventKey.E_UI_MAIN_ENABLE_NO_TOUCH, false);
    }

    protected override void Step()
    {
        for (int i = wishes.Count - 1; i >= 0; i--)
            if (!wishes[i].Alive()) Free(wishes[i]);
    }
}
