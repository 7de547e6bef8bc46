using System.Text.Json;
using Mosslight.Engine;

/// <summary>The notice board: what the makers of the game told last.</summary>
public class UINotice : UIBase
{
    [Bound] CellPool<UINoticeItem> _items = null!;
    [Bound] SceneObject _none = null!;

    (string Stored, int Language) shown = ("", 0);

    public override void Open(object? value)
    {
        base.Open(value);
        ShowStored();
        GUserData.Instance.DNotice.GetNotice(() =>
        {
            if (this.Alive()) ShowStored();
        });
    }

    void ShowStored()
    {
        var stored = (ZRPrefsX.GetString(GLocalDataKey.NOTICE), GUserData.Instance.AppLanguage);
        if (stored != shown) LoadNotice(Read((shown = stored).Item1));
        _none.Active = _items.Count == 0;
    }

    /// <summary>Shows the notices, with the first one open.</summary>
    void LoadNotice(List<Response.Notice> notices)
    {
        _items.Show(notices, static (card, notice) => card.Init(notice));
        for (int i = 0; i < notices.Count; i++) _items[i].SetOpen(i == 0);
    }

    static List<Response.Notice> Read(string stored)
    {
        if (stored == "") return [];
        try
        {
            return MsgHelper.Deserialize<Response.ApiNoticeGet>(stored)?.notice ?? [];
        }
        catch (JsonException e)
        {
            Log.Warning("The stored notices are damaged: " + e.Message);
            return [];
        }
    }
}
