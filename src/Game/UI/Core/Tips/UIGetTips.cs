using Mosslight.Engine;

/// <summary>The lines that tell what was gained. Gains of one kind that come together share a line; others wait until there is room.</summary>
public sealed class UIGetTips : Component
{
    /// <summary>Seconds after a line has appeared in which a further gain of the same kind is added to it.</summary>
    const float Together = 0.5f;

    readonly List<UIGetTip> _shown = [];
    readonly List<UITip.GetInfo> _waiting = [];

    [Bound] NodePool<UIGetTip> _get_tip_prefab = null!;

    /// <summary>The most lines that are shown at a time.</summary>
    [Bound] int _most = 1;

    public void Add(UITip.GetInfo info)
    {
        double now = Runtime.Clock.RealTime;
        foreach (var line in _shown)
            if (now - line.Since < Together && line.Info.With(info) is { } sum)
            {
                line.UpdateData(sum);
                return;
            }
        for (int i = 0; i < _waiting.Count; i++)
            if (_waiting[i].With(info) is { } sum)
            {
                _waiting[i] = sum;
                return;
            }
        if (_shown.Count < _most) Show(info);
        else _waiting.Add(info);
    }

    /// <summary>Removes all lines, for a window that lists the same things itself.</summary>
    public void Clear()
    {
        _waiting.Clear();
        while (_shown.Count > 0) End(_shown[^1]);
    }

    void Show(UITip.GetInfo info)
    {
        var line = _get_tip_prefab.Take();
        line.ActionEnd ??= End;
        line.Since = Runtime.Clock.RealTime;
        line.UpdateData(info);
        line.Object.SiblingIndex = 0;
        line.Object.Active = true;
        _shown.Add(line);
    }

    void End(UIGetTip line)
    {
        _shown.Remove(line);
        _get_tip_prefab.Return(line);
        if (_waiting.Count == 0) return;
        var next = _waiting[0];
        _waiting.RemoveAt(0);
        Show(next);
    }
}
