using Mosslight.Engine;

/// <summary>Stars of which some are lit.</summary>
public class UIStarRow : Component
{
    [Bound] Image[] _stars = [];
    [Bound] Sprite _on = null!;

    /// <summary>The picture of a star that is not lit. Without one, such stars are left out.</summary>
    [Bound] Sprite? _off;

    public void Show(int count)
    {
        for (int i = 0; i < _stars.Length; i++)
        {
            _stars[i].Sprite = i < count ? _on : _off;
            _stars[i].Object.Active = i < count || _off != null;
        }
    }
}
