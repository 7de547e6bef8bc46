using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>A window that shows the value it was opened with, and has a button that opens it again over itself.</summary>
public sealed class GalleryPage : UIBase
{
    [Bound] Text _text = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        _text.Content = $"{value}";
    }

    /// <summary>Makes this window open in place of one of the game's own.</summary>
    public void Register(UIManager.UIName name)
    {
        Name = name;
        UIManager.Instance.GeneratUI(this);
    }

    void OnDeeper() => UIManager.Instance.OpenUI(Name, _text.Content + " +");
}
