using System.Globalization;
using Mosslight.Engine;

/// <summary>What the fishing screens share: texts, and the exchange of items with the player's bag.</summary>
public static class FishTexts
{
    static GConfigData Config => GConfigData.Instance;

    /// <summary>Writes a fish's name behind the letter of its quality, in the quality's colour.</summary>
    public static void ShowName(Text text, FishQuality quality, string name)
    {
        var look = Config.FishQualityIcon(quality);
        text.Colour = look.Color;
        text.Content = $"[{look.Memo}]{name}";
    }

    /// <summary>Changes the items in the bag: a value below 0 is what the player has paid, one above 0 is a gain, of which he is told.</summary>
    public static void ChangeBag(List<UserData.Item> changes)
    {
        foreach (var item in changes)
            if (item.Value <= 0) GUserData.Instance.DItem.SetItemValueDelta(item.ID, item.Value, is_max_limit: false, is_event: true);
        var gains = changes.FindAll(static item => item.Value > 0);
        if (gains.Count > 0) GUserData.Instance.DoReward(gains);
    }

    /// <summary>Writes a chance, which is given in ten-thousandths, as a percentage without the "%". No chance is above 100 %.</summary>
    public static string Percent(int chance) => ((float)Math.Min(chance, 10000) / 10000 * 100).ToString("G7", CultureInfo.InvariantCulture);

    public static string Say(string key, params object[] values) => Config.DLanguage.GetStringFormat(key, values);
}
