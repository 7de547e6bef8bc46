using Mosslight.Engine;

/// <summary>The gifts that the first purchase brings on one of its days.</summary>
public class UIFirstPayDay : Component
{
    [Bound] Text _text_day = null!;
    [Bound] CellPool<UIRewardItem> _gifts = null!;
    [Bound] SceneObject _img_receive = null!;

    public void SetData(DataFirstPayItem day, bool isReceived)
    {
        _text_day.Content = GConfigData.Instance.DLanguage.GetStringFormat("days", day.Day);
        var gifts = Gifts.Sum(day.Reward.Select(gift =>
        {
            var (id, number) = isReceived ? (gift.ID, gift.Value) : Gifts.Real(gift.ID, gift.Value);
            return new UserData.Item { ID = id, Value = number };
        }));
        _gifts.Show(gifts, (cell, gift) =>
        {
            cell.UpdateData(gift.ID, gift.Value, isReceived);
            cell.SetFlowingLight(!isReceived);
        });
        _img_receive.Active = isReceived;
    }
}
