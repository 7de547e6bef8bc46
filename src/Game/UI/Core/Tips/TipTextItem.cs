using System.Numerics;
using Mosslight.Engine;

/// <summary>One text over an actor. It grows to its size, stays a moment and is gone.</summary>
public class TipTextItem : Component
{
    const float CriticalScale = 1.5f;

    bool _is_scale;
    Vector2 _final_scale;

    [Bound] Text _text = null!;
    [Bound] SceneObject _tran_text = null!;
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

    public void Show(TipInScene.TextInfo info)
    {
        var random = Runtime.Clock.Random;
        var aside = new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1) * _random_pos;
        Object.WorldPosition = new Vector2(info.Pos.X, info.Pos.Y) + aside;

        var config = GConfigData.Instance;
        _text.Colour = config.TipInSceneColor(info.Type);
        _text.Content = info.Type switch
        {
            TipInSceneType.Exp => info.Text == null ? "" : config.DLanguage.GetStringFormat("exp", info.Text),
            TipInSceneType.Miss => config.DLanguage.GetString("dodge"),
            _ => info.Text ?? "",
        };
        _tran_text.Scale = _origin_scale;
        _final_scale = info.Type == TipInSceneType.Critical ? _target_scale * CriticalScale : _target_scale;
        _is_scale = true;
        Object.Active = true;
        Later(End, _time);
    }

    protected override void Step()
    {
        if (!_is_scale) return;
        var left = _final_scale - _tran_text.Scale;
        float length = left.Length();
        _is_scale = length > _scale_speed;
        _tran_text.Scale = _is_scale ? _tran_text.Scale + left * (_scale_speed / length) : _final_scale;
    }

    public void End() => ActionEnd?.Invoke(this);
}
