using Mosslight.Engine;

/// <summary>Shows a catch that is the first of its kind in the player's own pond.</summary>
public class UIFIshGetTip : UIBase
{
    [Bound] Text _type = null!, _comfort = null!, _name = null!;
    [Bound] FishModel _pos = null!;

    DataFishItem _fishItem = null!;
    FishBookItem _book = null!;

    static GDataLanguage Language => GConfigData.Instance.DLanguage;

    public override void Open(object? value)
    {
        base.Open(value);
        if (value is int id) Init(GConfigData.Instance.DFish.Info(id));
    }

    void Init(DataFishItem fish)
    {
        _fishItem = fish;
        _book = GConfigData.Instance.DFishBook.Info(fish.FishID);
        FishTexts.ShowName(_name, fish.Quality, Language.GetString(_book.LanguageFishName));
        _comfort.Content = Language.GetStringFormat("fish_tip_comfort", fish.Comfort);
        _type.Content = Language.GetString(_book.LanguageTypeName);
        _pos.Show(fish.FishID);
    }

    public override void OnClickClose()
    {
        Post(GEventKey.E_FISH_GET_FISH_TIP, new UIFish.FishData(_fishItem.Quality, Language.GetString(_book.LanguageFishName)));
        Close();
    }
}
