using Mosslight.Engine;

/// <summary>One of the two fish that are compared after a catch.</summary>
public class FishReplaceSide : Component
{
    [Bound] Text _type = null!, _comfort = null!, _sell = null!, _name = null!;
    [Bound] Image _img = null!;
    [Bound] FishModel _pos = null!;

    public void Init(DataFishItem fish)
    {
        var config = GConfigData.Instance;
        FishTexts.ShowName(_type, fish.Quality, config.DLanguage.GetString(fish.LangeuageFishName));
        _comfort.Content = config.DLanguage.GetStringFormat("fish_tip_comfort", fish.Comfort);
        _img.Sprite = config.DItem.IconSprite(fish.Sell[0].ID);
        _sell.Content = fish.Sell[0].Value.Grouped();
        _name.Content = config.DLanguage.GetString(config.DFishBook.Info(fish.FishID).LanguageTypeName);
        _pos.Show(fish.FishID);
    }
}
