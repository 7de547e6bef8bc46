using Mosslight.Engine;

/// <summary>Sums up a fishing trip: what was caught, and what it cost.</summary>
public class UIFishConclude : UIBase
{
    [Bound] Text _up_fish_count = null!, _down_fish_count = null!;
    [Bound] Text _aquatic_organisms = null!, _common = null!, _expensive = null!, _curiosity = null!;
    [Bound] CellPool<UIRewardItem> _cost_item = null!;
    [Bound] CellPool<UIFishConcludeRewardItem> _reward_item = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        var outing = GUserData.Instance.Data.CloseFishDatas;
        _cost_item.Show(outing.consume ?? [], static (cell, item) => cell.UpdateData(item.ID, Math.Abs(item.Value)));
        _reward_item.Show(outing.fishList ?? [], static (cell, fish) => cell.Init(fish));
        _up_fish_count.Content = FishTexts.Say("fish_conclude_up", outing.totalFish);
        _down_fish_count.Content = FishTexts.Say("fish_conclude_down", outing.emptyHook);
        Show(_aquatic_organisms, "fish_conclude_aquatic", DataFishType.AquaticOrganisms);
        Show(_common, "fish_conclude_common", DataFishType.Common);
        Show(_curiosity, "fish_conclude_curiosity", DataFishType.Curiosity);
        Show(_expensive, "fish_conclude_expensive", DataFishType.Expensive);

        void Show(Text line, string key, DataFishType type) =>
            line.Content = FishTexts.Say(key, outing.typeList?.Find(entry => entry.type == (int)type)?.num ?? 0);
    }
}
