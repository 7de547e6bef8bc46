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
        var shown = canvas.Add<Canvas>();
        var ground = new SceneObject("Ground", canvas);
        ground.Rect!.Fill();
        ground.Add<Image>().Colour = Colour.Parse("#8BD048");
        if (!UIManager.IsInitialized) new SceneObject("UIManager").Add<UIManager>().Object.KeepAcrossScenes();
        var copy = template.Copy();
        if (copy.Get<UIBase>() is { } window) UIManager.Instance.OpenUI(window.Name);
        else
        {
            copy.SetParent(canvas, keepWorld: false);
            copy.Active = true; // templates made as panels for others start hidden
            shown.Run(Reveal(copy));
        }
        foreach (var o in old) o.Destroy();
    }

    /// <summary>Shows the children of a template that hides them all when it starts.</summary>
    static IEnumerator<Wait> Reveal(SceneObject copy)
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        if (copy.GetInChildren<Graphic>() != null) yield break;
        for (int i = 0; i < copy.ChildCount; i++) copy.Child(i).Active = true;
    }
}
