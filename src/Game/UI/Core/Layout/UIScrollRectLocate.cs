using Mosslight.Engine;

/// <summary>
/// Scrolls the view of the same object to a place of its content. Places are measured from the lower left, by methods with "Reverse" in
/// their names from the upper right.
/// </summary>
public class UIScrollRectLocate : Component
{
    const float Speed = 10, Near = 0.0001f;

    ScrollView _rect = null!;

    protected override void Created() => _rect = Get<ScrollView>()!;

    public void VerticaLocate(float y) => _rect.VerticalPosition = CalculateVerticaLocate(y);
    public void VerticaLocateReverse(float y) => _rect.VerticalPosition = 1 - CalculateVerticaLocate(y);
    public void HorizontalLocate(float x) => _rect.HorizontalPosition = CalculateHorizontalLocate(x);
    public void HorizontalLocateReverse(float x) => _rect.HorizontalPosition = 1 - CalculateHorizontalLocate(x);

    public float CalculateVerticaLocate(float y) => Locate(y, _rect.Content.Rect!.Height, _rect.Object.Rect!.Height);
    public float CalculateHorizontalLocate(float x) => Locate(x, _rect.Content.Rect!.Width, _rect.Object.Rect!.Width);

    /// <summary>
    /// The scroll position for a place of the content. The nearer the place is to the content's middle, the nearer it comes to the view's
    /// middle.
    /// </summary>
    static float Locate(float at, float content, float view) => ((at / content - 0.5f) * view + at) / content;

    /// <summary>Scrolls smoothly to the place that lies this far above the lower end of the content.</summary>
    public void VerticalScrollToview(float y)
    {
        StopVerticalScrollToview();
        Run(ScrollTo(CalculateVerticaLocate(y)));
    }

    public void StopVerticalScrollToview() => StopRoutine(nameof(ScrollTo));

    IEnumerator<Wait> ScrollTo(float target)
    {
        while (MathF.Abs(target - _rect.VerticalPosition) >= Near)
        {
            _rect.VerticalPosition = float.Lerp(_rect.VerticalPosition, target, MathF.Min(1, Speed * Runtime.Clock.Delta));
            yield return Wait.Frame;
        }
    }
}
