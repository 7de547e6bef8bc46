using Mosslight.Engine;

/// <summary>A kind of fish that was caught, in the frame of its quality.</summary>
public class UIFishConcludeRewardItem : Component
{
    [Bound] FishModel _fish_pos = null!;
    [Bound] Text _text_count = null!, _text_quality = null!;
    [Bound] Image _quality_img = null!;

    public void Init(Response.FishDetail fish)
    {
        var look = GConfigData.Instance.FishQualityIcon((FishQuality)fish.quality);
        _quality_img.Sprite = GSpriteAtlas.Instance.Icon(look.Pack);
        _text_quality.Content = look.Memo;
        _text_count.Content = $"{fish.num}";
        _fish_pos.Show(fish.FishId);
    }
}
