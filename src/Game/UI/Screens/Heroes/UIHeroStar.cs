using Mosslight.Engine;

/// <summary>A row of stars. Beyond a full row it begins anew in another colour.</summary>
public class UIHeroStar : Component
{
    [Bound] Image[] _star_list = [];

    /// <summary>The pictures of a lit star: yellow in the first round, then purple, then red.</summary>
    [Bound] Sprite[] _sprites = [];

    /// <summary>The picture of a star that is missing; without one, missing stars are not shown.</summary>
    [Bound] Sprite? _sprite_empty;

    public void SetStarLight(int stars)
    {
        int round = stars > 0 ? (stars - 1) / _star_list.Length : 0;
        int lit = stars - round * _star_list.Length;
        for (int i = 0; i < _star_list.Length; i++)
        {
            _star_list[i].Sprite = i < lit ? _sprites[Math.Min(round, _sprites.Length - 1)] : _sprite_empty;
            _star_list[i].Object.Active = _star_list[i].Sprite != null;
        }
    }
}
