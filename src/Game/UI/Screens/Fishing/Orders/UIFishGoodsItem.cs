using Mosslight.Engine;

/// <summary>An order of the villagers, how many of the wanted fish are caught, and the reward.</summary>
public class UIFishGoodsItem : Component
{
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_open = null!, _sprite_done = null!;
    [Bound] Text _task_name = null!, _progress = null!;
    [Bound] Colour _color_open, _color_done;
    [Bound] Image[] _stars = [];
    [Bound] Sprite _gary_star = null!, _white_star = null!;
    [Bound] SceneObject _cover = null!;
    [Bound] UIRewardNode _ui_rewarditem = null!;

    public void Init(Response.FishingOrderData order)
    {
        var row = GConfigData.Instance.DFishOrder.Info(order.taskId);
        _task_name.Content = FishTexts.Say(row.LanguageDesc, row.Need);
        bool isDone = order.canReceive || order.finish;
        _progress.Content = isDone ? GConfigData.Instance.DLanguage.GetString("fish_finish_text") : $"{order.completeNum}/{row.Need}";
        _progress.Colour = isDone ? _color_done : _color_open;
        _cover.Active = isDone;
        _bg.Sprite = order.canReceive ? _sprite_done : _sprite_open;
        for (int i = 0; i < _stars.Length; i++) _stars[i].Sprite = i < row.Star ? _white_star : _gary_star;
        _ui_rewarditem.ShowRewardTip(row.Reward);
        _ui_rewarditem.SetItemGray(order.finish);
    }
}
