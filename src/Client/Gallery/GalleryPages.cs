using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows one of several pages at a time, with the name of the page's object as the title.</summary>
public sealed class GalleryPages : Component
{
    int at;

    [Bound] SceneObject pages = null!;
    [Bound] Text title = null!;

    protected override void Created() => Show(0);

    void OnNext() => Show(at + 1);
    void OnPrevious() => Show(at - 1);

    void Show(int page)
    {
        at = (page + pages.ChildCount) % pages.ChildCount;
        for (int i = 0; i < pages.ChildCount; i++) pages.Child(i).Active = i == at;
        title.Content = $"{pages.Child(at).Name}   {at + 1} / {pages.ChildCount}";
    }
}
