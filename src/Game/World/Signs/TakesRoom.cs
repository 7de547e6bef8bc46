using System.Numerics;
using Mosslight.Engine;

/// <summary>A part of the screen that signs in the world keep clear of while it is shown.</summary>
public class TakesRoom : Component
{
    /// <summary>Design pixels around the part that signs keep clear of too, for captions on its rim.</summary>
    [Bound] float _margin;

    /// <summary>Whether the part lists short messages. Signs then keep clear of each message that is shown, not of the whole part.</summary>
    [Bound] public bool IsPassing { get; private set; }

    Canvas? canvas;

    protected override void Shown()
    {
        canvas = Object.GetInParents<Canvas>();
        SignPlacer.Instance.Add(this);
    }

    protected override void Hidden()
    {
        if (SignPlacer.Exists) SignPlacer.Instance.Remove(this);
    }

    public void AddTo(List<Rect> taken, CameraView view)
    {
        if (!IsPassing) Add(Object);
        else
            for (int i = 0; i < Object.ChildCount; i++)
                if (Object.Child(i) is { Active: true } line) Add(line);

        void Add(SceneObject part)
        {
            var area = part.Rect!.Local;
            var margin = new Vector2(_margin);
            taken.Add(Rect.Between(Place(area.Min - margin), Place(area.Max + margin)));
            Vector2 Place(Vector2 corner) => view.ToWorld(canvas!.ToScreen(part.ToWorld(corner)));
        }
    }
}
