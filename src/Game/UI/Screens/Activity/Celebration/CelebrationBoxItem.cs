using Mosslight.Engine;

/// <summary>A reward box that opens at a certain number of points. Until then, a press tells what is in it.</summary>
public class CelebrationBoxItem : GameBehaviour
{
    [Bound] Text _text_progress = null!;
    [Bound] Image _image_box = null!;
    [Bound] Sprite _sprite_lock = null!, _sprite_open = null!;
    [Bound] SceneObject _get = null!, _rew = null!;

    DataTaskSevenTargetScoreItem _info = null!;
    System.Action _get_reward = null!;

    public int ID => _info.ID;

    /// <summary>Whether the player can open the box now.</summary>
    public bool IsReward { get; private set; }

    public void UpdateData(DataTaskSevenTargetScoreItem info, System.Action getReward)
    {
        (_info, _get_reward) = (info, getReward);
        var player = GUserData.Instance;
        bool isTaken = player.DTask.SevenTargetCon.TaskBoxData(info.ID, out var box) && box.IsGet;
        IsReward = !isTaken && player.Data.TaskSevenTarget.Score >= info.Target;
        _text_progress.Content = $"{info.Target}";
        _image_box.Sprite = isTaken ? _sprite_open : _sprite_lock;
        _image_box.Grey = isTaken ? 1 : 0;
        _rew.Active = IsReward;
        _get.Active = isTaken;
    }

    void OnClickGetReward()
    {
        if (IsReward) _get_reward();
        else if (_info.Reward is [var gift, ..]) Post(GEventKey.E_UI_TIP_ITEM, new UITip.ItemInfo(Gifts.Real(gift.type, gift.num).ID, _image_box.Object));
    }
}
