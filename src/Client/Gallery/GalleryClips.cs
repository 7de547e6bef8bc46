using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows a card for every animation clip of a set. A tap on the card plays its clip.</summary>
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
