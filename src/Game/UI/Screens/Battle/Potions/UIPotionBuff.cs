using Mosslight.Engine;

/// <summary>The potions that are working, one icon for each kind. A tap tells what it does and how long.</summary>
public class UIPotionBuff : GameBehaviour
{
    [Bound] CellPool<PotionBuffItem> _node_item = null!;
    [Bound] UIPotionBuffInfoView _info_view = null!;

    protected override void Started()
    {
        Refresh();
        Listen<PotionBuffEntity>(GEventKey.E_POTION_BUFF_ADD, _ => Refresh());
        Listen<int>(GEventKey.E_POTION_BUFF_REMOVE, group => Refresh(without: group));
    }

    /// <param name="without">A kind of potion that is just ending, and is left out; 0 for none.</param>
    void Refresh(int without = 0) =>
        _node_item.Show([.. GUserData.Instance.DPotion.CurrentPotionBuff.Values.Where(potion => potion.PotionConfig.Group != without)],
            (cell, potion) => cell.UpdateData(potion, _info_view.UpdateInfo));
}

public class PotionBuffItem : Component
{
    [Bound] Image _icon = null!;

    PotionBuffEntity potion = null!;
    Action<PotionBuffEntity> clicked = null!;

    public void UpdateData(PotionBuffEntity potion, Action<PotionBuffEntity> clicked)
    {
        (this.potion, this.clicked) = (potion, clicked);
        _icon.Sprite = GConfigData.Instance.DItem.IconSprite(potion.PotionConfig.ID);
    }

    void OnClick() => clicked(potion);
}
