using Mosslight.Engine;

/// <summary>One cloud of the fog. It dissolves picture by picture, and then sparkles until it is taken away.</summary>
public class MyFogNode : Component
{
    const float DisappearPeriod = 0.1f, StarPeriod = 0.033f;

    [Bound] SpriteRenderer _sprite_renderer = null!;

    List<string> _cur_ani = [];
    int _cur_frame;
    bool _is_disappear_ani;

    /// <summary>Called when the cloud has dissolved and begins to sparkle.</summary>
    public System.Action? OnFinish { get; set; }

    protected override void Hidden() => CancelAllLater();

    public void PlayDisappear()
    {
        var ways = GConfig.Instance.FogDisapperAnimations;
        _is_disappear_ani = true;
        Begin(ways[Runtime.Clock.Random.Next(ways.Length)].Keys, DisappearPeriod);
    }

    void Begin(List<string> pictures, float period)
    {
        (_cur_ani, _cur_frame) = (pictures, 0);
        CancelLater(PlayAniFrame);
        Every(PlayAniFrame, 0, period);
    }

    void PlayAniFrame()
    {
        if (_cur_frame < _cur_ani.Count) _sprite_renderer.Sprite = GSpriteAtlas.Instance.FogSprite(_cur_ani[_cur_frame++]);
        else if (!_is_disappear_ani) _cur_frame = 0; // begins anew; the last picture stays for this turn
        else
        {
            _is_disappear_ani = false;
            var stars = GConfig.Instance.FogStarAnimations;
            Begin(stars[Runtime.Clock.Random.Next(stars.Length)].Keys, StarPeriod);
            PlayAniFrame();
            OnFinish?.Invoke();
        }
    }
}
