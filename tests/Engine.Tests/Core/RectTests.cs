using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests;

public class RectTests : RuntimeTest
{
    sealed class Stack : LayoutPart
    {
        protected override void Arrange()
        {
            float y = 0;
            for (int i = 0; i < Object.ChildCount; i++)
            {
                var child = Object.Child(i).Rect!;
                if (!Object.Child(i).Active) continue;
                child.SetAnchors(new(0, 1), new(0, 1));
                child.Pivot = new(0, 1);
                child.Offset = new(0, -y);
                y += child.SizeDelta.Y;
            }
            Object.Rect!.SizeDelta = new(Object.Rect.SizeDelta.X, y);
        }
    }

    [Fact]
    public void Anchors_stretch_and_values_are_right_when_asked()
    {
        var root = new SceneObject("root").AddRect();
        root.Size = new(1080, 1920);
        var fill = new SceneObject("fill", Owner("root"));
        fill.Rect!.Fill(10, 20, 30, 40);
        Assert.Equal(new Vector2(1040, 1860), fill.Rect.Size);
        Assert.Equal(new Vector2(-10, 10), fill.WorldPosition);
        root.Size = new(500, 1000);
        Assert.Equal(new Vector2(460, 940), fill.Rect.Size);
        fill.Rect.Size = new(100, 100);
        Assert.Equal(new Vector2(100, 100), fill.Rect.Size);
    }

    [Fact]
    public void Layouts_answer_before_a_frame_has_passed()
    {
        var root = new SceneObject("root");
        root.AddRect();
        var list = new SceneObject("list", root);
        list.Rect!.Pivot = new(0, 1);
        list.Add<Stack>();
        var rows = Enumerable.Range(0, 3).Select(i => new SceneObject("row" + i, list)).ToArray();
        foreach (var row in rows) row.Rect!.Size = new(100, 50);
        Assert.Equal(-100, rows[2].WorldPosition.Y);
        Assert.Equal(150, list.Rect.Height);
        rows[0].Active = false;
        Assert.Equal(-50, rows[2].WorldPosition.Y);
        rows[1].Rect!.Height = 80;
        Assert.Equal(-80, rows[2].WorldPosition.Y);
        Assert.Equal(130, list.Rect.Height);
        rows[2].SiblingIndex = 0;
        Assert.Equal(0, rows[2].WorldPosition.Y);
    }

    [Fact]
    public void What_comes_from_the_world_gets_rectangles_and_keeps_its_place()
    {
        var root = new SceneObject("root");
        root.AddRect().Size = new(1080, 1920);
        var guest = new SceneObject("guest") { Position = new(100, 50) };
        var child = new SceneObject("child", guest) { Position = new(0, 7) };
        guest.SetParent(root, keepWorld: false);
        Assert.Equal((new Vector2(100, 50), new Vector2(100, 57)), (guest.WorldPosition, child.WorldPosition));
        Assert.NotNull(child.Rect);
    }

    SceneObject Owner(string name) => Runtime.Scenes.Active.Find(name)!;
}
