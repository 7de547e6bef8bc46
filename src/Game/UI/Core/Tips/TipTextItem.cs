using System.Numerics;
using Mosslight.Engine;

/// <summary>One text over an actor. It grows to its size, rises a little and fades.</summary>
public class TipTextItem : Component
{
    const float CriticalScale = 1.5f;

    /// <summary>Seconds after a number has appeared in which more damage to the same actor, or more healing, is added to it.</summary>
    const float Together = 0.33f;

    /// <summary>The share of an actor's health whose loss is shown with the largest number.</summary>
    const float GreatLoss = 0.2f;

    /// <summary>How far the text rises in all, in world units, and the seconds in which it fades at the end.</summary>
    const float Rise = 0.9f, Fading = 0.2f;
    const int Tries = 5;

    TipInScene.TextInfo told;
    int sum, criticals;
    float share;
    bool _is_scale;
    float left;
    Vector2 _final_scale;

    [Bound] Text _text = null!;
    [Bound] SceneObject _tran_text = null!;
    [Bound] Group? _fade;
    [Bound] Vector2 _origin_scale = new(0.4f);
    [Bound] Vector2 _target_scale = Vector2.One;

    /// <summary>By how much the text's scale changes in a frame until the text has its full size.</summary>
    [Bound] float _scale_speed = 0.05f;

    /// <summary>Seconds that the text is shown.</summary>
    [Bound] float _time = 0.8f;

    /// <summary>
    /// The scales of damage numbers, X for slight and Y for heavy damage: over enemies, and over the player's heroes. The latter are smaller,
    /// so that the player's own blows stand out.
    /// </summary>
    [Bound] Vector2 _their_loss = Vector2.One, _our_loss = Vector2.One;
    [Bound] float _our_gain = 1, _their_gain = 1;
    [Bound] Colour _our_loss_colour = Colour.White;

    /// <summary>How far from its actor the text may appear, sideways and up or down in world units, so that texts do not cover one another.</summary>
    [Bound] Vector2 _random_pos = Vector2.One;

    /// <summary>Called when the text has faded and can be used again.</summary>
    public Action<TipTextItem>? ActionEnd;

    /// <param name="shown">The other texts on the screen, which this one avoids.</param>
    public void Show(TipInScene.TextInfo info, List<TipTextItem> shown)
    {
        Object.WorldPosition = FreePlace(new(info.Pos.X, info.Pos.Y), shown);
        (told, sum, share) = (info, info.Value, info.Share);
        criticals = info.Type == TipInSceneType.Critical ? sum : 0;

        var config = GConfigData.Instance;
        _text.Content = info.Type switch
        {
            TipInSceneType.Exp => info.Text == null ? "" : config.DLanguage.GetStringFormat("exp", info.Text),
            TipInSceneType.Miss => config.DLanguage.GetString("dodge"),
            _ => info.Text ?? "",
        };
        _tran_text.Scale = _origin_scale;
        SetLook(info.Type);
        if (_fade != null) _fade.Opacity = 1;
        left = _time;
        Object.Active = true;
        Later(End, _time);
    }

    /// <summary>Adds the number to this text if it is of the same kind, for the same actor, and comes at nearly the same time.</summary>
    public bool TryAdd(in TipInScene.TextInfo info)
    {
        if (info.Owner == 0 || info.Owner != told.Owner || left < _time - Together || !IsAlike(info.Type, told.Type)) return false;
        if (info.Type == TipInSceneType.Miss) return true;
        sum += info.Value;
        if (info.Type == TipInSceneType.Critical) criticals += info.Value;
        share += info.Share;
        var type = criticals * 2 > sum ? TipInSceneType.Critical : IsLoss(info.Type) ? TipInSceneType.Damage : info.Type;
        _text.Content = TipInScene.Write(type, sum);
        SetLook(type);
        return true;
    }

    static bool IsLoss(TipInSceneType type) => type is TipInSceneType.Damage or TipInSceneType.Critical;
    static bool IsAlike(TipInSceneType one, TipInSceneType other) =>
        IsLoss(one) ? IsLoss(other) : one == other && one is (TipInSceneType.AddHp or TipInSceneType.Miss);

    /// <summary>Sets the text's colour and size by whether a hero or an enemy was hit, and by how heavy the damage is.</summary>
    void SetLook(TipInSceneType type)
    {
        bool isOurLoss = told.IsOurs && IsLoss(type);
        _text.Colour = isOurLoss ? _our_loss_colour : GConfigData.Instance.TipInSceneColor(type);
        var loss = told.IsOurs ? _our_loss : _their_loss;
        float size = IsLoss(type) ? float.Lerp(loss.X, loss.Y, MathF.Min(1, share / GreatLoss))
            : type != TipInSceneType.AddHp ? 1 : told.IsOurs ? _our_gain : _their_gain;
        _final_scale = _target_scale * size * (type == TipInSceneType.Critical ? CriticalScale : 1);
        _is_scale = true;
    }

    /// <summary>
    /// Tries a few places at random and returns the one farthest from the other texts. As texts are wide, distance sideways counts half.
    /// </summary>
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
        var missing = _final_scale - _tran_text.Scale;
        float length = missing.Length();
        _is_scale = length > _scale_speed;
        _tran_text.Scale = _is_scale ? _tran_text.Scale + missing * (_scale_speed / length) : _final_scale;
    }

    public void End() => ActionEnd?.Invoke(this);
}
