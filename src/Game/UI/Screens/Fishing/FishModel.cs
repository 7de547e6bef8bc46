using Mosslight.Engine;

/// <summary>The moving picture of a fish, in grey as long as the player has not caught it.</summary>
public class FishModel : Component
{
    SceneObject? fish;
    int shown;

    [Bound] SceneObject _place = null!;

    public void Show(int bookId, bool isGrey = false)
    {
        if (bookId != shown)
        {
            shown = bookId;
            if (fish.Alive()) fish.Destroy();
            fish = null;
        }
        GConfigData.Instance.DFishBook.Prefab(bookId, template =>
        {
            if (!this.Alive() || shown != bookId) return; // another one has come meanwhile
            fish ??= template?.Copy(_place);
            if (fish?.Get<SkeletonGraphic>() is { } picture) picture.Grey = isGrey ? 1 : 0;
        });
    }
}
