using Mosslight.Engine;

/// <summary>A bar whose length shows how far something has come.</summary>
public class UIProgressImage : Component
{
    [Bound] SceneObject _rect = null!;

    /// <summary>The bar's length when empty and when full.</summary>
    [Bound] float _min, _max;

    /// <summary>Whether the bar grows sideways, and not in height.</summary>
    [Bound] bool _is_x = true;

    /// <summary>How much of the bar is filled, 0 to 1.</summary>
    public float Percent { get; private set; }

    public void UpdateProgress(float _p)
    {
        Percent = float.IsNaN(_p) ? 0 : Math.Clamp(_p, 0, 1);
        float length = _min + (_max - _min) * Percent;
        if (_is_x) _rect.Rect!.Width = length;
        else _rect.Rect!.Height = length;
    }

    public void UpdateProgress(float _c, float _f) => UpdateProgress(_c / _f);
}
