using System.Numerics;
using Mosslight.Engine;

public class MotionTests : GameWorld
{
    [Fact]
    public void Jump_rises_over_the_middle_and_lands_once()
    {
        int landed = 0;
        var jump = Make<ActionJump>();
        Runtime.StepOnce();
        jump.StartJump(new(0, 0), new(4, 0), 1, () => landed++, 2);
        Runtime.Steps(30);
        Assert.True(Vector2.Distance(new(2, 2), jump.Object.Position) < 0.01f);
        Runtime.Steps(40);
        Assert.Equal((new Vector2(4, 0), 1), (jump.Object.Position, landed));

        jump.StartJump(new(4, 0), new(0, 0), 1, () => landed++, 2);
        jump.StopAction();
        Runtime.Steps(70);
        Assert.Equal((new Vector2(0, 0), 1), (jump.Object.Position, landed));

        jump.Object.SetParent(new SceneObject("parent") { Position = new(10, 0) });
        jump.StartJump(default, new(1, 1), 1, null, 2, isWorld: true);
        Runtime.Steps(70);
        Assert.Equal(new Vector2(1, 1), jump.Object.WorldPosition);
    }

    [Theory]
    [InlineData(ActionRotation.RotationType.ONCE, 60, 45)]
    [InlineData(ActionRotation.RotationType.ONCE, 400, 90)]
    [InlineData(ActionRotation.RotationType.LOOP, 240, 180)]
    [InlineData(ActionRotation.RotationType.PINGPONG, 120, 90)]
    [InlineData(ActionRotation.RotationType.PINGPONG, 240, 0)]
    public void Turns(ActionRotation.RotationType type, int steps, float angle)
    {
        var o = new SceneObject("o");
        o.Add(new ActionRotation { rotationType = type, rotationAngle = 90, actionTime = 2 });
        Runtime.Steps(steps);
        Assert.Equal(angle, o.Rotation, 0.1f);
    }

    [Fact]
    public void Turns_from_angle_to_angle()
    {
        var shake = (ActionRotationSegment)new SceneObject("o").Add(new ActionRotationSegment { _rotations = "10 100 190", _speed = 90 });
        Runtime.StepOnce();
        shake.Play(loop: false);
        Runtime.Steps(60);
        Assert.Equal(100, shake.Object.Rotation, 0.1f);
        Runtime.Steps(62);
        Assert.Equal((190f, false), (shake.Object.Rotation, shake.IsPlay));
    }

    [Fact]
    public void Curve_of_a_list_is_that_of_its_points()
    {
        Vector2 a = new(0, 0), b = new(2, 6), c = new(8, 1), d = new(3, 3);
        Assert.Equal(new Vector2(3.5f, 4.75f), ZRBezier.Bezier(b, c, 0.25f));
        Assert.Equal(ZRBezier.Bezier(a, b, 0.3f), ZRBezier.Bezier(0.3f, [a, b]));
        Assert.Equal(ZRBezier.Bezier(a, b, c, 0.3f), ZRBezier.Bezier(0.3f, [a, b, c]));
        Assert.Equal(ZRBezier.Bezier(a, b, c, d, 0.3f), ZRBezier.Bezier(0.3f, [a, b, c, d]));
    }
}
