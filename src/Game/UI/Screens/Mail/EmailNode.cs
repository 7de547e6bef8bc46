using Mosslight.Engine;

/// <summary>The letters, newest first, of which one at most is open.</summary>
public class EmailNode : Component
{
    [Bound] CellPool<EmailItem> _emailItems = null!;
    [Bound] SceneObject _node_none = null!;

    /// <summary>What can be done with all letters at once.</summary>
    [Bound] Button[] _btns_all = [];

    public void UpdateData()
    {
        var letters = GUserData.Instance.Data.EmailInfos.FindAll(static letter => letter.Type != UserData.EmailType.Del);
        _emailItems.Show(letters, (row, letter) =>
        {
            row.Opened = NoSelectClose;
            row.Gone = ShowNone;
            row.Init(letter);
        });
        ShowNone();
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

    void ShowNone()
    {
        bool isNone = true;
        foreach (var row in _emailItems.Cells) isNone &= !row.Object.Active;
        _node_none.Active = isNone;
        foreach (var button in _btns_all) button.LooksOff = isNone;
    }
}
