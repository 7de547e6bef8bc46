using Mosslight.Engine;

/// <summary>The tab with all relics, and the panels about the one that the player has chosen.</summary>
public class UIHallows : GameBehaviour
{
    [Bound] CellPool<UIHallowsItem> ui_hallows_item = null!;
    [Bound] ScrollView _scroll = null!;
    [Bound] Text _text_count = null!;
    [Bound] UIHallowsUpgradeDetail _UIHallowsUpgradeDetail = null!;
    [Bound] UIHallowsUpgradeStar _UIHallowsUpgradeStar = null!;
    [Bound] UIHallowsUpgradeRefine _UIHallowsUpgradeRefine = null!;
    [Bound] UIHallowsUpgradeSuccess _UIHallowsUpgradeSuccess = null!;

    static GDataHallows Relics => GConfigData.Instance.DHallows;

    public void OpenHallowsUi()
    {
        AddEvent();
        HidePanels();
        Init();
        _scroll.VerticalPosition = 1;
        GUserData.Instance.DHallows.ServerEnterHallowsUI(Init);
    }

    public void CloseHallowsUi()
    {
        HidePanels();
        RemoveEvent();
    }

    void HidePanels()
    {
        _UIHallowsUpgradeDetail.Object.Active = _UIHallowsUpgradeStar.Object.Active = false;
        _UIHallowsUpgradeRefine.Object.Active = _UIHallowsUpgradeSuccess.Object.Active = false;
    }

    void Init()
    {
        ui_hallows_item.Show(Relics.ListDatSortItem, static (cell, relic) => cell.InitData(relic));
        _text_count.Content = $"{Relics.DataGetHallows.Count}/{Relics.Data.Count}";
    }

    /// <summary>Updates the relics on the screen without sorting them anew.</summary>
    void Refresh()
    {
        foreach (var cell in ui_hallows_item.Cells) cell.InitData(Relics.InfoDataSortGet(cell.item.dataHallowsItem.ID));
    }

    void AddEvent()
    {
        Listen<DataHallowSortItem>(GEventKey.E_OPEN_HALLOWS_DETAIL, _UIHallowsUpgradeDetail.Open);
        Listen<DataHallowSortItem>(GEventKey.E_OPEN_HALLOWS_STAR, _UIHallowsUpgradeStar.Open);
        Listen<DataHallowSortItem>(GEventKey.E_OPEN_HALLOWS_REFINE, _UIHallowsUpgradeRefine.Open);
        Listen<HallowPostInfo>(GEventKey.E_OPEN_HALLOWS_UPGRADE_SUCCESS, _UIHallowsUpgradeSuccess.Open);
        Listen(GEventKey.E_HALLOWS_DATA_UPDATE, Refresh);
    }

    void RemoveEvent()
    {
        StopListening(GEventKey.E_OPEN_HALLOWS_DETAIL, _UIHallowsUpgradeDetail.Open);
        StopListening(GEventKey.E_OPEN_HALLOWS_STAR, _UIHallowsUpgradeStar.Open);
        StopListening(GEventKey.E_OPEN_HALLOWS_REFINE, _UIHallowsUpgradeRefine.Open);
        StopListening(GEventKey.E_OPEN_HALLOWS_UPGRADE_SUCCESS, (Action<HallowPostInfo>)_UIHallowsUpgradeSuccess.Open);
        StopListening(GEventKey.E_HALLOWS_DATA_UPDATE, Refresh);
    }
}
