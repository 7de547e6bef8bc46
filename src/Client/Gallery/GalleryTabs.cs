using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>A window of pages, the last of which is still locked.</summary>
public sealed class GalleryTabs : Component
{
    [Bound] NodeTabFrame frame = null!;

    protected override void Started()
    {
        frame.Init(
        [
            Tab("ui_rewards", "ft_pass", [new(2000, true), new(2001, false)]),
            Tab("ui_settings", "ft_settings", [new(2001, true)]),
            Tab("ui_language", "ft_chat", []) with { UnlockID = DataUnlockInfoID.Shop },
        ]);
        frame.SetRedDot(1, true);
        frame.Show(0, "The first page");
    }

    static NodeTabFrame.TabEntity Tab(string key, string icon, NodeTabFrame.ResourceConfig[] resources) =>
        new() { ObjName = "GalleryTabPage", TabNameKey = key, IconKey = icon, ArrResource = resources };

    void OnClose() { }
}

/// <summary>A page that shows the value it was opened with.</summary>
public sealed class GalleryTabPage : BasePage
{
    [Bound] Text text = null!;

    public override void Show(object param)
    {
        base.Show(param);
        text.Content = $"{param}";
    }
}
