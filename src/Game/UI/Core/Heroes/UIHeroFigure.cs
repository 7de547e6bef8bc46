using Mosslight.Engine;

/// <summary>The moving figure of a hero in a window. The same object can show one hero after another.</summary>
public class UIHeroFigure : Component
{
    const float LongAgo = 100;

    [Bound] Skeleton _skeleton = null!;
    [Bound] SkeletonGraphic _graphic = null!;

    /// <summary>Whether the figure does not move, as in lists of many heroes.</summary>
    [Bound] bool _is_still;

    public void UpdateHero(int hero) => UpdatePuppet(GConfigData.Instance.DHero.Info(hero).Model);

    /// <summary>Shows any figure by its name, also a monster's.</summary>
    public void UpdatePuppet(string name)
    {
        if (Runtime.FindService<SkeletonLibrary>() is not { } library) return;
        _skeleton.Puppet = library.Get(name);
        _skeleton.Speed = _is_still ? 0 : 1;
        Play("idle");
    }

    /// <summary>Repeats a clip. If it is playing already, it goes on.</summary>
    public void Play(string clip)
    {
        if (_skeleton.Puppet == null || _skeleton.Current == clip) return;
        if (_is_still) _skeleton.Play(clip, loop: true);
        else _skeleton.Repeat(clip);
    }

    /// <summary>Shows the hero lying on the ground, as if he had fallen long ago.</summary>
    public void Lie()
    {
        if (_skeleton.Puppet != null) _skeleton.Play("die", loop: false, start: LongAgo);
    }

    public void EnableGray(bool isGrey) => _graphic.Grey = isGrey ? 1 : 0;
}
