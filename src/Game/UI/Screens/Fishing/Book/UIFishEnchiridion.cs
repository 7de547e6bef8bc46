using Mosslight.Engine;

/// <summary>The angler's book of all kinds of fish, with a page for each region of the world.</summary>
public class UIFishEnchiridion : UIBase
{
    [Bound] CellPool<UIFishEnchirdionItem> _fish_item = null!;
    [Bound] Text _text_page = null!, _text_area = null!;
    [Bound] SceneObject _btn_left = null!, _btn_right = null!;

    int _page = 1;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataFish Fish => GUserData.Instance.DFish;
    static int MaxPage => Config.DMap.DicData.Count;

    public override void Open(object? value)
    {
        base.Open(value);
        Fish.ServerFishEnchiridion(() =>
        {
            if (this.Alive()) Refresh();
        });
    }

    void Refresh()
    {
        _fish_item.Show(Fish.GetEnchiridionFish(_page) ?? [], static (cell, fish) => cell.Init(fish));
        _btn_left.Active = _page > 1;
        _btn_right.Active = _page < MaxPage;
        _text_area.Content = Config.DLanguage.GetString(Config.DMap.Info(_page).Name);
        _text_page.Content = $"{_page}/{MaxPage}";
    }

    void OnClickLeft() => Turn(-1);
    void OnClickRight() => Turn(1);

    void Turn(int pages)
    {
        _page = Math.Clamp(_page + pages, 1, MaxPage);
        Refresh();
    }
}
