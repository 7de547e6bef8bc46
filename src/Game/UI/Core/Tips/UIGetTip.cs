using Mosslight.Engine;

/// <summary>A line on the screen that tells what was found, or how the team's power has changed.</summary>
public class UIGetTip : Component
{
    [Bound] UIImageAdjust _icon = null!;
    [Bound] Text _text1 = null!;
    [Bound] Text _text2 = null!;
    [Bound] SceneObject _jiantou = null!;
    [Bound] SceneObject _hong_jiantou = null!;

    [Bound] Colour _color_number;
    [Bound] Colour _color_power;

    /// <summary>Called when the line has gone and can be used again.</summary>
    public Action<UIGetTip>? ActionEnd;

    public UITip.GetInfo Info { get; private set; }

    /// <summary>When the line appeared, in seconds since the game's start.</summary>
    public double Since { get; set; }

    public void UpdateData(UITip.GetInfo info)
    {
        Info = info;
        bool isPower = info.Type == DataItemPromptType.PowerUpdate;
        _jiantou.Active = isPower && info.Value2 > info.Value1;
        _hong_jiantou.Active = isPower && info.Value2 < info.Value1;
        _text2.Colour = isPower ? _color_power : _color_number;
        if (isPower)
        {
            _icon.UpdateSprite(GSpriteAtlas.Instance.Icon("power"));
            _text1.Content = info.Value1.Grouped();
            _text2.Content = info.Value2 < info.Value1 ? $"<color=red>{info.Value2.Grouped()}</color>" : info.Value2.Grouped();
            return;
        }

        var config = GConfigData.Instance;
        string name = config.DLanguage.GetString(config.DItem.Info(info.Value1).Name);
        _icon.UpdateSprite(config.DItem.IconSprite(info.Value1));
        bool isCounted = info.Type == DataItemPromptType.Number;
        _text1.Content = isCounted ? name : config.DLanguage.GetString("item");
        _text2.Content = isCounted ? $"+{info.Value2.Grouped()}" : name;
    }

    /// <summary>Reports that the line has gone. Called at the end of its animation clip.</summary>
    void AnimationEnd() => ActionEnd?.Invoke(this);
}
