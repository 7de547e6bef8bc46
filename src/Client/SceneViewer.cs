using Mosslight.Engine;

namespace Mosslight.Client;

/// <summary>Shows one scene or template alone, and again whenever a file changes.</summary>
static class SceneViewer
{
    public static void Open(Runtime runtime, string name)
    {
        Show(runtime, name);
        runtime.Templates.Changed += _ =>
        {
            try { Show(runtime, name); }
            catch (TemplateException e) { Log.Error(e.Message); }
        };
    }

    static void Show(Runtime runtime, string name)
    {
        var template = runtime.Templates.Get(name);
        if (template.IsScene)
        {
            runtime.Scenes.Load(name);
            return;
        }
        var old = runtime.Scenes.Active.Roots.ToArray();
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        var ground = new SceneObject("Ground", canvas);
        ground.Rect!.Fill();
        ground.Add<Image>().Colour = Colour.Parse("#8BD048");
        if (!UIManager.IsInitialized) new SceneObject("UIManager").Add<UIManager>().Object.KeepAcrossScenes();
        var copy = template.Copy();
        if (copy.Get<UIBase>() is { } window) UIManager.Instance.OpenUI(window.Name);
        else
        {
            copy.SetParent(canvas, keepWorld: false);
            copy.Active = true;     // panels of other templates wait hidden
        }
        foreach (var o in old) o.Destroy();
    }
}
