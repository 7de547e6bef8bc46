using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Opens one thing of the window system with each of its buttons.</summary>
public sealed class GalleryWindows : GameBehaviour
{
    [Bound] Template page = null!;

    protected override void Started() => page.Copy();

    void OnOpen() => UIManager.Instance.OpenUI(UIManager.UIName.Notice, "First");
}
