using Mosslight.Engine;

/// <summary>A kind of fish in the angler's book, in grey until the player has caught one.</summary>
public class UIFishEnchirdionItem : Component
{
    [Bound] FishModel _pos = null!;
    [Bound] Text _text_name = null!, _text_type = null!;

    public void Init(Response.FishingCatalogStats fish)
    {
        var row = GConfigData.Instance.DFishBook.Info(fish.fishId);
        _pos.Show(fish.fishId, isGrey: !fish.collect);
        _text_name.Content = GConfigData.Instance.DLanguage.GetString(row.LanguageFishName);
        _text_type.Content = GConfigData.Instance.DLanguage.GetString($"fish_title_fish_type_{(int)row.Type}");
    }
}
