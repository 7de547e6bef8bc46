using Mosslight.Engine;

namespace Engine.Tests;

public class TemplateTests : RuntimeTest
{
    readonly Dictionary<string, string> files = [];

    public TemplateTests() =>
        Runtime.Templates.Source = name => files.TryGetValue(name, out string? text) ? (name + ".xml", text) : null;

    [Fact]
    public void A_template_is_copied_with_values_references_parameters_and_handlers()
    {
        files["Button"] = """
            <template params="text click=">
              <object name="Button" size="100 50">
                <Probe label="{text}" poked="{click}" />
                <object name="inside" slot="true" />
              </object>
            </template>
            """;
        files["Window"] = """
            <object name="Window" rect="fill">
              <Probe label="w" friend="#ok" />
              <use template="Button" id="ok" box="10 20 200 100" text="ok" click="OnPoke(3)"><object name="mark" /></use>
              <use template="Button" text="plain" />
            </object>
            """;
        var window = Runtime.Templates.Get("Window").Copy<Probe>();
        Assert.Equal("wcreated okcreated plaincreated wshown okshown plainshown", Told());
        Assert.Equal("ok", window.Friend!.Label);
        Assert.NotNull(window.Object.Find("Button/inside/mark") ?? window.Object.Find("ok/inside/mark"));
        Probe.Shared.Clear();
        window.Friend.Poked.Invoke();
        Assert.Equal("wpoked3", Told());

        window.Friend.Poked.Add(() => Probe.Shared.Add("listener"));
        var ok = window.Friend.Object;
        (ok.Rotation, ok.Scale) = (30, new(2, 3));
        var copy = window.Object.Copy().Get<Probe>()!;
        var twin = copy.Friend!.Object;
        Assert.Equal((ok.Rotation, ok.Scale, ok.Rect!.Size, ok.Rect.Offset), (twin.Rotation, twin.Scale, twin.Rect!.Size, twin.Rect.Offset));
        Probe.Shared.Clear();
        copy.Label = "copy";
        Assert.NotSame(window.Friend, copy.Friend);
        copy.Friend!.Poked.Invoke();
        Assert.Equal("copypoked3", Told());
    }

    [Theory]
    [InlineData("rect='10 20 30 40'", 10, 20, 30, 40)]
    [InlineData("anchor='top-left' rect='10 20 30 40'", -240, 170, 30, 40)]
    [InlineData("anchor='0 0 1 0.5' rect='0 0 0 0'", 0, -75, 500, 150)]
    [InlineData("box='50 60 70 80'", -165, 50, 70, 80)]
    [InlineData("fill='1 2 3 4'", -1, 1, 496, 294)]
    [InlineData("rect='fill'", 0, 0, 500, 300)]
    public void A_place_given_where_a_template_is_used_replaces_its_own(string given, float x, float y, float width, float height)
    {
        foreach (string own in (string[])["", "rect='1 2 3 4'", "box='5 6 7 8'", "fill='9 8 7 6'"])
        {
            files["Card"] = $"<object {own} />";
            files["Table"] = $"<object size='500 300'><use template='Card' {given} /></object>";
            Runtime.Templates.Forget();
            var card = Runtime.Templates.Get("Table").Copy().Child(0);
            Assert.Equal((new(x, y), new(width, height)), (card.Position, card.Rect!.Size));
        }
    }

    [Theory]
    [InlineData("<object><Probe colour='1' /></object>", "(1): Probe has no bound member 'colour'")]
    [InlineData("<object>\n<Prob /></object>", "(2): there is no component 'Prob'")]
    [InlineData("<object width='3' />", "unknown attribute 'width'")]
    [InlineData("<object at='3 x' />", "at: ")]
    [InlineData("<object><Probe friend='#none' /></object>", "nothing here has the id '#none'")]
    [InlineData("<object><Probe poked='OnNothing' /></object>", "no component here or above has a fitting method 'OnNothing'")]
    [InlineData("<object><Probe /><Probe /><object><Probe poked='OnPoke' /></object></object>", "several components of one object have a fitting method 'OnPoke'")]
    [InlineData("<object><Strict /></object>", "Strict needs 'Target'")]
    [InlineData("<object><use template='T' /></object>", "uses itself")]
    [InlineData("<object><use template='Nowhere' /></object>", "there is no template 'Nowhere'")]
    [InlineData("<object>\n\n<x", "T.xml(3)")]
    public void Faults_are_told_with_file_and_line(string text, string message)
    {
        files["T"] = text;
        var fault = Assert.Throws<TemplateException>(() => Runtime.Templates.Get("T"));
        Assert.StartsWith("T.xml(", fault.Message);
        Assert.Contains(message, fault.Message);
    }

    [Fact]
    public void A_fault_in_a_parameter_is_told_where_it_was_written()
    {
        files["Inner"] = "<template params='click'>\n\n\n<object><Probe poked='{click}' /></object></template>";
        files["Outer"] = "<object>\n<use template='Inner' click='OnNothing' /></object>";
        Assert.StartsWith("Outer.xml(2): ", Assert.Throws<TemplateException>(() => Runtime.Templates.Get("Outer")).Message);
        Runtime.Templates.Get("Inner").Copy(); // alone, it lacks the handler, which is no fault
    }

    [Fact]
    public void An_asset_that_cannot_be_loaded_is_told_with_its_place_and_the_rest_appears()
    {
        Runtime.Templates.AssetTypes[typeof(Uri)] = key => throw new AssetException($"no '{key}'");
        files["T"] = "<object>\n<Holder asset='nowhere' /><Probe label='p' /></object>";
        Runtime.Templates.Get("T").Copy();
        Assert.Equal(["T.xml(2): no 'nowhere'"], Errors);
        Assert.Equal("pcreated pshown", Told());
    }

    [Fact]
    public void Who_writes_into_his_list_does_not_change_the_next_copy()
    {
        files["T"] = "<object><Spots places='1,2 3,4' names='a b' /></object>";
        var first = Runtime.Templates.Get("T").Copy<Spots>();
        (first.Places[0], first.Names[1]) = (default, "");
        var next = Runtime.Templates.Get("T").Copy<Spots>();
        Assert.Equal((new System.Numerics.Vector2(1, 2), "b"), (next.Places[0], next.Names[1]));
    }

    public class Spots : Component
    {
        [Bound] public System.Numerics.Vector2[] Places = [];
        [Bound] public List<string> Names = [];
    }

    public class Holder : Component { [Bound] public Uri? Asset; }

    public class Strict : Component { [Bound] public SceneObject Target = null!; }

    [Fact]
    public void A_large_scene_comes_over_several_frames_and_shows_nothing_of_itself_before()
    {
        string many = string.Concat(Enumerable.Repeat("<object name='one' />", 1000));
        files["large"] = $"<scene><object name='a'><Planter /><Probe label='a' /></object>{many}<object name='b'><Probe label='b' /></object></scene>";
        var before = Runtime.Scenes.Active;
        var load = Runtime.Scenes.Load("large");
        int frames = 0;
        for (; !load.IsDone && frames < 100; frames++)
        {
            Assert.Same(before, Runtime.Scenes.Active);
            Assert.Equal("", Told());
            Runtime.StepOnce();
        }
        Assert.InRange(frames, 3, 20);
        Assert.StartsWith("acreated plantcreated bcreated ashown plantshown bshown astarted plantstarted bstarted", Told());
    }

    /// <summary>
    /// Adds an object while the scene is still being prepared. The hooks of its components must be called together with all others.
    /// </summary>
    public class Planter : Component, IPreparing
    {
        public void Prepare() => new SceneObject("plant", Object).Add(new Probe { Label = "plant" });
    }

    [Fact]
    public void A_scene_is_complete_before_its_first_hook_and_replaces_the_old_one()
    {
        files["first"] = "<scene><object name='a'><Probe label='a' /></object><object name='b'><Probe label='b' /></object></scene>";
        files["second"] = "<scene><object name='c'><Probe label='c' /></object></scene>";
        var kept = new SceneObject("kept");
        var part = new SceneObject("part", kept);
        kept.KeepAcrossScenes();
        Assert.Equal((Runtime.Scenes.Lasting, Runtime.Scenes.Lasting), (kept.Scene, part.Scene));
        var load = Runtime.Scenes.Load("first");
        Runtime.StepOnce();
        Assert.True(load.IsDone);
        Assert.StartsWith("acreated bcreated ashown bshown astarted bstarted", Told());
        Assert.True(new SceneObject("late").ActiveInTree);

        var next = Runtime.Scenes.Load("second");
        next.Activate = false;
        Runtime.Steps(3);
        Assert.Equal("first", Runtime.Scenes.Active.Name);
        next.Activate = true;
        Runtime.StepOnce();
        Assert.Equal("second", Runtime.Scenes.Active.Name);
        Assert.Single(Runtime.Scenes.Loaded);
        Assert.True(kept.Alive());
        Assert.Contains("bdestroyed", Told());

        var broken = Runtime.Scenes.Load("third");
        Runtime.StepOnce();
        Assert.Contains("third", broken.Failure);
        Assert.Equal("second", Runtime.Scenes.Active.Name);
    }
}
