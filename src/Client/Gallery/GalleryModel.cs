namespace Mosslight.Client.Gallery;

/// <summary>The picture of a hero or a monster alike: their clips only stand in another order.</summary>
public sealed class GalleryModel : ActorModel
{
    bool IsHero => SpineAnimation.Puppet!.Recipe.Skills != null;

    protected override int DieIndex => 1;
    protected override int IdleIndex => IsHero ? 3 : 2;
    protected override int MoveIndex => IsHero ? 4 : 3;
}
