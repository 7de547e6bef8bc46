namespace Mosslight.Client.Gallery;

/// <summary>The model of a hero or a monster, whose clips for standing and walking have different numbers.</summary>
public sealed class GalleryModel : ActorModel
{
    bool IsHero => SpineAnimation.Puppet!.Recipe.Skills != null;

    protected override int DieIndex => 1;
    protected override int IdleIndex => IsHero ? 3 : 2;
    protected override int MoveIndex => IsHero ? 4 : 3;
}
