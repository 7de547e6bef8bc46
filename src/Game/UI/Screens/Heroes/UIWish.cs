using Mosslight.Engine;

/// <summary>The window in which the player chooses the hero whom he gets for certain after enough draws in the tavern.</summary>
public class UIWish : UIBase
{
    [Bound] CellPool<UIWishItem> _heroes = null!;

    UIWishItem? _current_hero_item;

    public override void Open(object? value)
    {
        base.Open(value);
        var rows = GConfigData.Instance.DPub.InfoList
            .FindAll(static row => row.Bonus > 0 && GConfigData.Instance.DHero.Info(row.Hero).Hide == 0);
        _current_hero_item = null;
        _heroes.Show(rows, (item, row) =>
        {
            item.SetData(row);
            item.ActionClick = Choose;
            if (row.Hero == GUserData.Instance.Data.Pub.LuckyHero) Choose(item);
        });
    }

    void Choose(UIWishItem item)
    {
        if (item.IsHeroLocked)
        {
            PlayerTip.Show("pub_wish_lock_tip");
            return;
        }
        _current_hero_item?.ShowChosen(false);
        _current_hero_item = item;
        item.ShowChosen(true);
    }

    void OnClickWish()
    {
        if (_current_hero_item == null) PlayerTip.Show("hero_empty_error_2");
        else GUserData.Instance.DPub.SelectLuckyHero(_current_hero_item.HeroId, () => UIManager.Current?.CloseUI(Name));
    }
}
