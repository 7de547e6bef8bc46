using Mosslight.Engine;

/// <summary>The trial's boxes above a bar that fills with the player's best damage.</summary>
public class HeroSellTrialBoxConUI : Component
{
    [Bound] UIProgressImage _progress = null!;
    [Bound] CellPool<HeroSellTrialBoxUI> _boxs_item = null!;

    /// <summary>Shown while a box tells what may be in it. A tap anywhere then hides that again.</summary>
    [Bound] SceneObject _node_full_btn = null!;

    HeroSellTrialBoxUI? _current_box;

    public void UpdateData(List<Response.ActivityHeroTrialConfigDamageReward> boxes, long best)
    {
        OnClickFullBtn();
        _boxs_item.Show(boxes, (cell, box) => cell.UpdateData(box, best >= box.damage, ClickBox));
        _progress.UpdateProgress(boxes.Count > 0 ? (float)best / boxes[^1].damage : 0);
    }

    void ClickBox(HeroSellTrialBoxUI box)
    {
        OnClickFullBtn();
        _current_box = box;
        box.EnableRewardTip(true);
        _node_full_btn.Active = true;
    }

    void OnClickFullBtn()
    {
        _current_box?.EnableRewardTip(false);
        _current_box = null;
        _node_full_btn.Active = false;
    }
}
