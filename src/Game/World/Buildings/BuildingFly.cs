using System.Numerics;
using Mosslight.Engine;

/// <summary>A chunk of material that flies from a hero into a building.</summary>
public class BuildingFly : Component
{
    const float Seconds = 0.8f, Height = 1;

    [Bound] SpriteRenderer _icon = null!;
    [Bound] ActionJump _action_jump = null!;

    /// <summary>The ID of the item that the chunk consists of.</summary>
    public int ID { get; private set; }
    public int Number { get; private set; }
    public Action<BuildingFly>? OnEnd { get; set; }

    /// <summary>Sets which item the chunk consists of, and how many of it. The chunk stays hidden until a hero throws it.</summary>
    public void InitData(int item, int number)
    {
        (ID, Number) = (item, number);
        _icon.Sprite = GConfigData.Instance.DItem.IconSprite(item);
        Object.Active = false;
    }

    public void StartFly(Vector2 start, Vector2 end)
    {
        Object.WorldPosition = start;
        Object.Active = true;
        _action_jump.StartJump(start, end, Seconds, Land, Height, isWorld: true,
            static () => ZRAudio.Instance.PlayVaried(GAudioKey.E_BUILD_THROW_MAT));
    }

    void Land()
    {
        OnEnd?.Invoke(this);
        Object.Destroy();
    }
}
