using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>A card for every clip of a set. A tap plays it.</summary>
public sealed class GalleryClips : Component
{
    [Bound] ClipSet clips = null!;
    [Bound] Template card = null!;

    protected override void Created()
    {
        foreach (var clip in clips.Clips)
        {
            var o = card.Copy(Object);
            o.Name = clip.Name;
            o.Find("Title")!.Get<Text>()!.Content = clip.Name;
            var player = o.GetInChildren<ClipPlayer>()!;
            o.Get<Button>()!.Clicked.Add(() => player.Play(clip.Name));
            player.Play(clip.Name);
        }
    }
}
