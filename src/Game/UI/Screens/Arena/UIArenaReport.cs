using Mosslight.Engine;

/// <summary>The last fights in the arena, also those in which others attacked the player's team.</summary>
public class UIArenaReport : Component
{
    [Bound] CellPool<UIArenaReportItem> _items = null!;
    [Bound] SceneObject _none = null!;

    public void Show(List<Response.ArenaBattleReportData> reports)
    {
        ZRPrefsX.SetInt(GLocalDataKey.ARENA_REPORT_LAST_OPEN_TIMESTAMP, ZRTool.UTCTimeSecondInt());
        GUserData.Instance.DArena.ReadReport();
        Object.Appear();
        _items.Show(reports, static (cell, report) => cell.SetData(report));
        _none.Active = reports.Count == 0;
    }

    public void Hide() => Object.Vanish();
}
