using Mosslight.Engine;

/// <summary>All baits. One chosen during a cast already counts for that cast.</summary>
public class UIFishBait : UIBase
{
    [Bound] CellPool<UIBaitItem> _baitItem = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        _baitItem.Show([.. GConfigData.Instance.DFishBait.DicData.Values], (cell, bait) => cell.Init(bait, RefBtn));
        RefBtn(GUserData.Instance.DFish.CurrentFishBait);
    }

    void RefBtn(int bait)
    {
        GUserData.Instance.DFish.CurrentFishBait = bait;
        foreach (var cell in _baitItem.Cells) cell.BtnCloseUse(cell.BaitID == bait);
    }
}
