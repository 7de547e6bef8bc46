using Mosslight.Engine;

/// <summary>An exclamation mark that hops each time its standing clip has played three times.</summary>
public class RedDotExclamation : Component
{
    const string Stand = "stand1", Hop = "stand2";
    const int Turns = 3;

    [Bound] Skeleton _skeleton_animation = null!;
    int _ani_1_num;

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => _skeleton_animation.IsActive);
        _skeleton_animation.Completed += Ended;
    }

    void Ended(string clip)
    {
        if (clip != Stand) _skeleton_animation.Play(Stand, loop: true);
        else if (++_ani_1_num >= Turns)
        {
            _ani_1_num = 0;
            _skeleton_animation.Play(Hop, loop: false);
        }
    }
}
