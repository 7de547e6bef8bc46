using Mosslight.Engine;

/// <summary>The letters, newest first, of which one at most is open.</summary>
public class EmailNode : Component
{
    [Bound] CellPool<EmailItem> _emailItems = null!;
    [Bound] SceneObject _node_none = null!;

    /// <summary>The buttons that take the gifts of all letters, and that delete all letters that are done with.</summary>
    [Bound] Button _btn_get_all = null!, _btn_clear = null!;

    public void UpdateData()
    {
        var letters = GUserData.Instance.Data.EmailInfos.FindAll(static letter => letter.Type != UserData.EmailType.Del);
        _emailItems.Show(letters, (row, letter) =>
        {
            row.Opened = NoSelectClose;
            row.Changed = null;
            row.Init(letter);
        });
        foreach (var row in _emailItems.Cells) row.Changed = ShowState;
        ShowState();
    }

    public void CheckEmailTime()
    {
        foreach (var row in _emailItems.Cells)
            if (row.IsActive) row.CheckTime();
    }

    void NoSelectClose(EmailItem opened)
    {
        foreach (var row in _emailItems.Cells)
            if (row != opened) row.Close();
    }

    void ShowState()
    {
        _node_none.Active = _btn_get_all.LooksOff = _btn_clear.LooksOff = true;
        foreach (var row in _emailItems.Cells)
        {
            if (!row.Object.Active) continue;
            _node_none.Active = false;
            if (row.HasGiftsInside) _btn_get_all.LooksOff = false;
            if (row.IsDone) _btn_clear.LooksOff = false;
        }
    }
}
