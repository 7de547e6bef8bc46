using System.Globalization;
using Mosslight.Engine;

/// <summary>The alchemy pot: potions and scrolls to brew, with what they take and how likely they are to turn out well.</summary>
public class UIAlchemicPot : UIBase
{
    const int Potions = 1, Scrolls = 2;

    readonly List<DataAlchemyItem> _list_potion = [], _list_scroll = [];
    List<DataAlchemyItem> _list_chosen_data = [];
    DataAlchemyItem _current_choose_data = null!;
    UIAlchemicProductItem? _current_choose_item;

    [Bound] UIAlchemicLevelView _node_level_view = null!;
    [Bound] UIAlchemicMaterialItemView _node_material_item_view = null!;
    [Bound] Text _text_name = null!;
    [Bound] UIRewardItem _node_produc_item = null!;
    [Bound] UIAlchemicProductInfoView _node_product_info_view = null!;
    [Bound] Button _btn_confirm = null!;
    [Bound] ClipPlayer _success = null!, _failure = null!;
    [Bound] Text _text_lock = null!;
    [Bound] CellPool<UIAlchemicProductItem> _node_product_item_template = null!;
    [Bound] ScrollView _node_product_view = null!;
    [Bound] UINav _nav = null!;

    /// <summary>Seconds in which the recipes roll back to the first one.</summary>
    [Bound] float duration = 0.2f;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataAlchemy Pot => GUserData.Instance.DAlchemy;

    protected override void Created()
    {
        base.Created();
        _nav.ActionClick = OnNavSwitch;
        _success.Completed += _ => _success.Object.Active = false;
        _failure.Completed += _ => _failure.Object.Active = false;
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _success.Object.Active = _failure.Object.Active = false;
        if (IsComingBack)
        {
            OnChooseProduct(_current_choose_data, _current_choose_item!); // the player may have bought what it takes
            return;
        }
        _node_level_view.SetData(Pot.AlchemyLevel, Pot.AlchemyLevelProficiency);
        Refill(_list_potion, Config.DAlchemy.Dict_Potion.Values);
        Refill(_list_scroll, Config.DAlchemy.Dict_Scroll.Values);
        _nav.Clickitems(Potions);
    }

    static void Refill(List<DataAlchemyItem> list, IEnumerable<DataAlchemyItem> rows)
    {
        list.Clear();
        list.AddRange(rows);
    }

    void OnNavSwitch(int key)
    {
        if (key is not (Potions or Scrolls)) return;
        _list_chosen_data = key == Potions ? _list_potion : _list_scroll;
        RefreshScrollView(_list_chosen_data, true);
    }

    void RefreshScrollView(List<DataAlchemyItem> list, bool isRollBack)
    {
        _node_product_item_template.Show(list, (cell, recipe) =>
        {
            cell.SetData(recipe);
            cell.SetOnClick(OnChooseProduct);
        });
        if (!isRollBack || list.Count == 0) return;
        OnChooseProduct(list[0], _node_product_item_template[0]);
        StopRoutines();
        Run(CoroResetContentPosition());
    }

    IEnumerator<Wait> CoroResetContentPosition()
    {
        float from = _node_product_view.HorizontalPosition;
        for (float time = 0; time < duration && !_node_product_view.IsDragging; time += Runtime.Clock.Delta)
        {
            _node_product_view.HorizontalPosition = (1 - time / duration) * from;
            yield return Wait.EndOfFrame;
        }
        if (!_node_product_view.IsDragging) _node_product_view.HorizontalPosition = 0;
    }

    void OnChooseProduct(DataAlchemyItem recipe, UIAlchemicProductItem cell)
    {
        _current_choose_item?.HideChosenCircle();
        (_current_choose_data, _current_choose_item) = (recipe, cell);
        cell.ShowChosenCircle();

        int product = recipe.Reward[0].ID;
        _node_produc_item.UpdateData(product, 1);
        _node_produc_item.ShowText(false);
        _text_name.Content = Config.DLanguage.GetString(Config.DItem.Info(product).Name);
        bool isEnough = _node_material_item_view.SetData(recipe);
        _node_product_info_view.SetData(recipe);

        _btn_confirm.Object.Active = !cell.IsLocked;
        _btn_confirm.LooksOff = !isEnough;
        _text_lock.Object.Active = cell.IsLocked;
        _text_lock.Content = Config.DLanguage.GetStringFormat("alchemy_level_unlock", recipe.NeedLv);
    }

    /// <summary>Asks the server to brew, even if a material is missing. The server then refuses, and the player is told.</summary>
    void OnConfirm() => Pot.AlchemySynthesis(_current_choose_data.ID, OnBrewed);

    void OnBrewed(Response.AlchemySynthesis reply)
    {
        GUserData.Instance.DoReward(reply.itemChange); // a failed brew has used up its materials too
        if (!this.Alive()) return;
        _success.Object.Active = _failure.Object.Active = false; // the brew before may still be shown
        var result = reply.isSuccess ? _success : _failure;
        result.Object.Active = true;
        ZRAudio.Instance.PlayEffect(reply.isSuccess ? GAudioKey.E_HERO_LEVEL_UP : GAudioKey.E_MAGIC_POISON);
        result.Play(reply.isSuccess ? "animation" : "qianghuashibai");
        _node_level_view.SetData(reply.lv, reply.proficiency);
        if (reply.isUpgrade)
        {
            ShowLevelUp(reply.lv);
            RefreshScrollView(_list_chosen_data, false);
        }
        OnChooseProduct(_current_choose_data, _current_choose_item!);
    }

    void ShowLevelUp(int level)
    {
        var row = Config.DAlchemyUpgrade.Info(level)!;
        UIManager.Instance.OpenUI(UIManager.UIName.CommonLevelUp, new UICommonLevelUp.CommonLevelUpParam
        {
            TitleSpineName = "AlchemyLevelUpTitle",
            GainText = Config.DLanguage.GetString("alchemy_recipe_unlock"),
            Level = level,
            DescList =
            [
                Config.DLanguage.GetStringFormat("alchemy_level_up_info_1", (row.AddRate * 0.01f).ToString("#.##", CultureInfo.InvariantCulture)),
                Config.DLanguage.GetStringFormat("alchemy_level_up_info_2", row.MagicScroll),
            ],
            RewardList = [.. _list_potion.Concat(_list_scroll).Where(recipe => recipe.NeedLv == level).Select(recipe => recipe.Reward[0].ID)],
        }, UIManager.UIOpenMode.Add);
    }
}
