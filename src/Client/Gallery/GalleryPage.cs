using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>A window that shows what it was opened with.</summary>
public sealed class GalleryPage : UIBase
{
    [Bound] Text _text = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        _text.Content = $"{value}";
    }

    void OnReplace() => UIManager.Instance.OpenUI(Name, _text.Content + " +");
}
