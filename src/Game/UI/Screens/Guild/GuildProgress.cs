using System.Globalization;
using Mosslight.Engine;

/// <summary>How far a guild is on its way to the next level.</summary>
public readonly record struct GuildProgress(float Share, string Text)
{
    public static GuildProgress Of(int level, int exp)
    {
        var levels = GConfigData.Instance.DGuild;
        bool isLast = levels.IsMaxLevel(level, exp);
        float share = (float)exp / levels.Info(Math.Min(isLast ? level : level + 1, levels.Data.Count)).Exp;
        return new(share, isLast && share > 1 ? "100%" : (share * 100).ToString("0.#", CultureInfo.InvariantCulture) + "%");
    }

    public void Show(Image bar, Text text)
    {
        bar.Share = Math.Min(1, Share);
        text.Content = Text;
    }
}
