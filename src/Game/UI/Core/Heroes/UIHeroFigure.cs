using Mosslight.Engine;

/// <summary>A hero as he stands in a window. One object shows any hero, one after the other.</summary>
public class UIHeroFigure : Component
{
    const float LongAgo = 100;

    [Bound] Skeleton _skeleton = null!;
    [Bound] SkeletonGraphic _graphic = null!;

    /// <summary>Stands still, for lists of many.</summary>
    [Bound] bool _is_still;

    public void UpdateHero(int hero) => UpdatePuppet(GConfigData.Instance.DHero.Info(hero).Model);

    /// <summary>Shows anybody who can be drawn.</summary>
    public void UpdatePuppet(string name)
    {
        if (Runtime.FindService<SkeletonLibrary>() is not { } library) return;
        _skeleton.Puppet = library.Get(name);
        _skeleton.Speed = _is_still ? 0 : 1;
        Play("idle");
    }

    public void Play(string clip)
    {
        if (_skeleton.Puppet != null) _skeleton.Play(clip, loop: true);
    }

    /// <summary>Lies there as if fallen long ago.</summary>
    public void Lie()
    {
        if (_skeleton.Puppet != null) _skeleton.Play("die", loop: false, start: LongAgo);
    }

    public void EnableGray(bool isGrey) => _graphic.Grey = isGrey ? 1 : 0;
}
