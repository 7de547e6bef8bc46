using System.Numerics;
using Mosslight.Engine;

/// <summary>One text over an actor. It grows to its size, rises a little and fades.</summary>
public class TipTextItem : Component
{
    const float CriticalScale = 1.5f;

    /// <summary>How far it rises while it stays, in world units, and the seconds in which it fades at the end.</summary>
    const float Rise = 0.5f, Fading = 0.2f;
    const int Tries = 5;

    bool _is_scale;
    float left;
    Vector2 _final_scale;

    [Bound] Text _text = null!;
    [Bound] SceneObject _tran_text = null!;
    [Bound] Group? _fade;
    [Bound] Vector2 _origin_scale = new(0.4f);
    [Bound] Vector2 _target_scale = Vector2.One;

    /// <summary>How much it grows in a frame.</summary>
    [Bound] float _scale_speed = 0.05f;

    /// <summary>Seconds that it stays.</summary>
    [Bound] float _time = 0.8f;

    /// <summary>How far it may stand from its place, so that many do not cover one another.</summary>
    [Bound] Vector2 _random_pos = Vector2.One;

    /// <summary>Takes the text back.</summary>
    public Action<TipTextItem>? ActionEnd;

    /// <param name="shown">Those in the air, whom it avoids.</param>
    public void Show(TipInScene.TextInfo info, List<TipTextItem> shown)
    {
        Object.WorldPosition = FreePlace(new(info.Pos.X, info.Pos.Y), shown);

        var config = GConfigData.Instance;
        _text.Colour = config.TipInSceneColor(info.Type);
        _text.Content = info.Type switch
        {
            TipInSceneType.Exp => info.Text == null ? "" : config.DLanguage.GetStringFormat("exp", info.Text),
            TipInSceneType.Miss => config.DLanguage.GetString("dodge"),
            _ => info.Text ?? "",
        };
        _tran_text.Scale = _origin_scale;
        _final_scale = _target_scale * (info.Type == TipInSceneType.Critical ? CriticalScale : 1) * info.Size;
        if (_fade != null) _fade.Opacity = 1;
        left = _time;
        _is_scale = true;
        Object.Active = true;
        Later(End, _time);
    }

    /// <summary>The best of a few places: where the next text is furthest away. Texts are wider than high.</summary>
    Vector2 FreePlace(Vector2 middle, List<TipTextItem> shown)
    {
        var random = Runtime.Clock.Random;
        var best = middle;
        float most = -1;
        for (int i = 0; i < Tries; i++)
        {
            var place = middle + new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1) * _random_pos;
            float room = float.MaxValue;
            foreach (var other in shown) room = MathF.Min(room, ((other.Object.WorldPosition - place) * new Vector2(0.5f, 1)).LengthSquared());
            if (room > most) (best, most) = (place, room);
        }
        return best;
    }

    protected override void Step()
    {
        left -= Runtime.Clock.Delta;
        Object.WorldPosition += new Vector2(0, Rise / _time * Runtime.Clock.Delta);
        if (_fade != null && left < Fading) _fade.Opacity = MathF.Max(0, left / Fading);
        if (!_is_scale) return;
        var growth = _final_scale - _tran_text.Scale;
        float length = growth.Length();
        _is_scale = length > _scale_speed;
        _tran_text.Scale = _is_scale ? _tran_text.Scale + growth * (_scale_speed / length) : _final_scale;
    }

    public void End() => ActionEnd?.Invoke(this);
}
