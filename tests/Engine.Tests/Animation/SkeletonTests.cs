using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests.Animation;

public class SkeletonTests : RuntimeTest
{
    readonly Skeleton skeleton;
    readonly List<string> told = [];

    public SkeletonTests()
    {
        skeleton = Make();
        skeleton.Event += e => told.Add(e.Name);
    }

    static Skeleton Make()
    {
        var data = new SkeletonData(TestRig.File, PuppetRecipe.Plain("arm"), new TestRig.Parts());
        return (Skeleton)new SceneObject("hero").Add(new Skeleton { Puppet = data });
    }

    [Fact]
    public void Speed_and_time_scale_drive_it_and_hiding_stops_it()
    {
        skeleton.Play("swing", loop: false);
        skeleton.Speed = 2;
        Runtime.Clock.Scale = 3;
        Runtime.Steps(2);
        Assert.Equal(0.2f, skeleton.Player.Time(), 0.001f);
        skeleton.Object.Active = false;
        Runtime.Steps(2);
        skeleton.Object.Active = true;
        skeleton.Enabled = false;
        Runtime.Steps(2);
        Assert.Equal(0.2f, skeleton.Player.Time(), 0.001f);
        skeleton.Enabled = true;
        Runtime.Steps(1);
        Assert.Equal(0.3f, skeleton.Player.Time(), 0.001f);
    }

    [Fact]
    public void Listeners_may_destroy_the_object_and_other_skeletons()
    {
        var other = Make();
        other.Play("swing", loop: false, start: 0.49f);
        other.Event += e => told.Add("other " + e.Name);
        skeleton.Event += _ => other.Object.DestroyNow();
        skeleton.Event += _ => skeleton.Object.DestroyNow();
        skeleton.Event += e => told.Add("after its end");
        skeleton.Play("swing", loop: false, start: 0.49f);
        Runtime.Steps(60);
        Assert.Equal(["AttackEffect"], told);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(0.05f, 1)]
    [InlineData(0.3f, 1.5f)]
    public void The_feet_of_a_walker_stay_where_they_touch_the_ground(float pace, float size)
    {
        skeleton.Object.Scale = new(size);
        skeleton.Play("walk", loop: true);
        skeleton.KeepStep(pace, 0, 10);
        var foot = skeleton.FindBone("arm")!;
        var ground = foot.WorldPosition;
        for (int i = 0; i < 5; i++)
        {
            skeleton.Object.Position += new Vector2(pace * Clock.Step, 0);
            Runtime.StepOnce();
            Near(ground, foot.WorldPosition);
        }
    }

    [Fact]
    public void Figures_that_appear_together_do_not_breathe_in_step()
    {
        float[] moments = Enumerable.Range(0, 6).Select(_ =>
        {
            var figure = Make();
            figure.Repeat("idle");
            return figure.Player.Time();
        }).Order().ToArray();
        Assert.All(moments.Zip(moments[1..]), pair => Assert.True(pair.Second - pair.First > 0.05f, string.Join(' ', moments)));
    }

    [Fact]
    public void A_child_laid_on_a_bone_in_the_late_step_lies_where_the_bone_is_drawn()
    {
        skeleton.Object.Position = new(3, 4);
        skeleton.Play("swing", loop: false, start: 1);
        var bone = skeleton.FindBone("weapon")!;
        Assert.Null(skeleton.FindBone("tail"));

        // 2 pixels to the left and 40 up, as puppets stand in the world.
        Near(new(-0.016f, 0.32f), bone.Position);
        Near(new(2.984f, 4.32f), bone.WorldPosition);
        Assert.Equal(-90, bone.Rotation, 0.01f);

        skeleton.ScaleX = -1;
        Near(new(0.016f, 0.32f), bone.Position);
        var held = new SceneObject("held", skeleton.Object) { Position = bone.Position, Rotation = bone.Rotation, Scale = new(-1, 1) };
        var down = Vector2.TransformNormal(-Vector2.UnitY, held.WorldMatrix);
        Near(new(1, 0), down); // what hung down now points forward, to the other side than before
    }

    [Fact]
    public void Looks_belong_to_one_skeleton_and_sizes_fit_the_world_or_the_interface()
    {
        var plain = skeleton.Object.Add<SkeletonRenderer>();
        var flashing = Make().Object.Add<SkeletonRenderer>();
        flashing.Fill = Colour.White.WithAlpha(0.8f);
        var list = new DrawList();
        list.Begin(new(100));
        list.View = Matrix3x2.CreateTranslation(50, 50);
        plain.Draw(list);
        flashing.Draw(list);
        Assert.Equal([0u, 0u, 0xCCFFFFFF, 0xCCFFFFFF], Enumerable.Range(0, 4).Select(quad => list.Vertices[quad * 4].Fill));
        Assert.Equal(0.08f, list.Vertices[1].At.X - list.Vertices[0].At.X, 0.001f);
        Assert.Equal((true, false), (plain.Touches(new(-5, -5, 10, 10)), plain.Touches(new(50, -5, 10, 10))));

        skeleton.Object.AddRect();
        var shown = skeleton.Object.Add<SkeletonGraphic>();
        shown.RunDraw(list, 1);
        Assert.Equal(10, list.Vertices[17].At.X - list.Vertices[16].At.X, 0.001f);
        int quads = list.QuadCount;
        shown.Shadow = new() { Name = "shadow", Page = new(1, 1), UvMin = default, UvMax = Vector2.One, Size = new(10), Pivot = new(5) };
        shown.RunDraw(list, 1);
        Assert.Equal(quads + 3, list.QuadCount); // arm, weapon and shadow
    }

    [Fact]
    public void A_new_puppet_keeps_the_listeners()
    {
        skeleton.Puppet = new SkeletonData(TestRig.File, PuppetRecipe.Plain("arm"), new TestRig.Parts());
        Assert.Equal("", skeleton.Current);
        skeleton.Play("idle", loop: true);
        Runtime.StepOnce();
        Assert.Equal(["begin"], told);
    }

    static void Near(Vector2 wanted, Vector2 found) => Assert.True((wanted - found).Length() < 0.001f, $"{found} is not {wanted}");
}
