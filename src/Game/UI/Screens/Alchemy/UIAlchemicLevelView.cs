using Mosslight.Engine;

/// <summary>The alchemy pot's level, and the progress to the next one.</summary>
public class UIAlchemicLevelView : Component
{
    [Bound] Text _text_level = null!;
    [Bound] UIProgressImage _node_progress = null!;
    [Bound] Text _text_progress = null!;

    public void SetData(int nowLevel, int nowProgress)
    {
        var config = GConfigData.Instance;
        _text_level.Content = config.DLanguage.GetStringFormat("alchemy_level", nowLevel);
        bool isTop = nowLevel >= config.DAlchemyUpgrade.HighestLevel;
        int full = config.DAlchemyUpgrade.Info(isTop ? config.DAlchemyUpgrade.HighestLevel : nowLevel + 1)!.Proficiency;
        int progress = isTop ? full : nowProgress;
        _text_progress.Content = $"{progress.Grouped()}/{full.Grouped()}";
        _node_progress.UpdateProgress(progress, full);
    }
}
