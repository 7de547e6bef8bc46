using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

public sealed class WidgetTests : UITest
{
    public sealed class Row : Component
    {
        [Bound] public Text Label = null!;
    }

    public sealed class Rows : Component
    {
        [Bound] public CellPool<Row> rows = null!;
    }

    public WidgetTests() => Configure([], "not_open", "exp", "dodge");

    [Fact]
    public void The_stick_rests_beside_the_other_buttons_in_whatever_window()
    {
        UseWrittenTemplates();
        var window = (NoWindow)Host.Devices.Window;
        window.Size = Canvas.DesignSize;
        Make("""<object name="Screen"><Canvas /><use template="JoyStick" /></object>""");
        Driver.Step();
        var rest = Driver.PlaceOf(Driver.Find("Base")!);
        window.Size = Canvas.DesignSize + new Vector2(320, 0);
        Driver.Step();
        Driver.Drag(Driver.OnDesign(600, 900), Driver.OnDesign(700, 900));
        Assert.Equal(rest, Driver.PlaceOf(Driver.Find("Base")!));
        Assert.Equal(rest, Driver.PlaceOf(Driver.Find("Knob")!));
    }

    [Fact]
    public void The_knob_goes_with_keys_and_finger_but_not_out_of_its_base()
    {
        UseWrittenTemplates();
        var voice = Make("""<object name="Screen"><Canvas /><use template="JoyStick" /></object>""").Get<Canvas>()!;
        Driver.Step();
        var steered = Hear(ZRJoyStick.M_JOY_DIRECTION);
        var (stick, knob) = (Driver.Find("Base")!, Driver.Find("Knob")!); // keys hide them
        float reach = stick.Rect!.Width / 2;
        Send(new(InputKind.KeyDown) { Key = Key.D });
        AssertIsPushed(reach, 0);
        Send(new(InputKind.KeyDown) { Key = Key.W });
        AssertIsPushed(reach * 0.707f, reach * 0.707f);
        Speech.Begin(voice); // the player stands and listens
        Driver.Step();
        AssertIsPushed(0, 0);
        Assert.Equal(Vector2.Zero, steered[^1]);
        Send(new(InputKind.KeyUp) { Key = Key.W });
        Send(new(InputKind.KeyDown) { Key = Key.S });
        AssertIsPushed(0, 0);
        Speech.End(voice);
        Driver.Step();
        AssertIsPushed(reach * 0.707f, -reach * 0.707f); // he still holds one key and already another
        Send(new(InputKind.KeyUp) { Key = Key.S });
        Send(new(InputKind.KeyUp) { Key = Key.D });
        Assert.Equal(Vector2.Zero, steered[^1]);

        voice.Object.Active = false; // while he fishes, for example
        Send(new(InputKind.KeyDown) { Key = Key.W });
        voice.Object.Active = true;
        Driver.Step();
        AssertIsPushed(0, reach);
        Send(new(InputKind.KeyUp) { Key = Key.W });

        var start = Driver.OnDesign(500, 1300);
        Send(new(InputKind.PointerMove) { Position = start });
        Send(new(InputKind.PointerDown) { Position = start });
        Send(new(InputKind.PointerMove) { Position = start + new Vector2(0, 60) });
        AssertIsPushed(0, 60);
        Send(new(InputKind.PointerMove) { Position = start - new Vector2(900, 0) });
        AssertIsPushed(-reach, 0);
        Assert.Equal(-Vector2.UnitX, steered[^1]);

        void Send(InputEvent e)
        {
            Host.Devices.Window.Events.Add(e);
            Driver.Step();
        }

        void AssertIsPushed(float x, float y) => Assert.Equal(0, Vector2.Distance(new(x, y), knob.Position - stick.Position), 0.5f);
    }

    [Fact]
    public void Who_steers_with_keys_sees_no_stick_until_he_drags_it()
    {
        UseWrittenTemplates();
        Make("""<object name="Screen"><Canvas /><use template="JoyStick" /></object>""");
        Driver.Step();
        Driver.Key(Key.D);
        Assert.False(IsStickSeen());
        Driver.Drag(Driver.OnDesign(500, 1300), Driver.OnDesign(600, 1300));
        Assert.True(IsStickSeen());
        Driver.Key(Key.D);
        Assert.False(IsStickSeen());

        bool IsStickSeen() => Driver.Find("Base") != null;
    }

    [Fact]
    public void A_number_can_be_set_before_it_was_ever_seen_and_then_runs_to_the_next_one()
    {
        var text = Make("""<object name="Counter" active="false" size="200 60"><Text /></object>""").Get<Text>()!;
        RollingNumber.On(text).Show(1200, isRolling: true);
        text.Object.Active = true;
        Driver.Step();
        Assert.Equal("1,200", text.Content);

        RollingNumber.On(text).Show(5000, isRolling: true);
        Driver.Step(10);
        Assert.InRange(int.Parse(text.Content, NumberStyles.Number, CultureInfo.InvariantCulture), 1201, 4999);
        Assert.InRange(text.Object.Scale.X, 1.01f, 1.2f);
        Driver.Step(60);
        Assert.Equal("5,000", text.Content);
        Assert.Equal(1, text.Object.Scale.X, 0.001f);
    }

    public sealed class Closer : Component
    {
        void Close() => Object.Active = false;
    }

    [Fact]
    public void Escape_closes_one_window_after_the_other_and_leaves_a_field_with_words_first()
    {
        UseWrittenTemplates();
        const string window = """<object name="NAME" size="600 600"><Closer /><Image catches="true" /><use template="CloseButton" click="Close" at="200 200" /></object>""";
        var screen = Make($"""<object name="Screen"><Canvas />{window.Replace("NAME", "Front")}{window.Replace("NAME", "Back")}</object>""");
        var (back, front) = (screen.Find("Back")!, screen.Find("Front")!);
        front.SiblingIndex = 1; // it was there first, so it hears of the key first
        Driver.Step(2);
        Driver.Key(Key.Escape);
        Host.Devices.Window.Events.Add(new(InputKind.KeyDown) { Key = Key.Escape, Repeated = true }); // held a little longer
        Driver.Step();
        Assert.True(back.Active);
        Assert.False(front.Active);

        var field = Make("""<object name="Field"><Canvas /><TextField text="#words" /><object id="words" size="300 60"><Text /></object></object>""").Get<TextField>()!;
        field.Focus();
        Driver.Type("hi");
        Driver.Key(Key.Escape);
        Assert.True(back.Active);
        field.Value = "";
        field.Focus();
        Driver.Step(2);
        Driver.Key(Key.Escape);
        Assert.False(back.Active);
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Enter)]
    public void Space_and_Enter_go_on_where_somebody_speaks(Key key)
    {
        UseWrittenTemplates();
        var speech = Make("""<object name="Screen"><Canvas /><object name="Speech" size="600 600"><Closer /><use template="DialogCover" click="Close" /></object></object>""").Find("Speech")!;
        Driver.Step(2);
        Driver.Key(key); // meant for what has been there before
        Assert.True(speech.Active);
        Driver.Step(15);
        Driver.Key(key);
        Assert.False(speech.Active);
    }

    [Fact]
    public void The_rim_of_the_stick_shines_where_the_team_is_steered_to()
    {
        UseWrittenTemplates();
        var light = Make("""<object name="Screen"><Canvas /><use template="JoyStick" /></object>""").Find("JoyStick/Base/Light")!;
        Driver.Step();
        Assert.False(light.Active);
        ZREvents.Instance.PostEvent(ZRJoyStick.M_JOY_DIRECTION, new Vector2(0, -1));
        Assert.True(light.Active);
        Assert.Equal(-90, light.Rotation, 0.01f);
        ZREvents.Instance.PostEvent(ZRJoyStick.M_JOY_RESET);
        Assert.False(light.Active);
    }

    [Theory]
    [InlineData(7, 330)]
    [InlineData(6, 220)]
    [InlineData(0, 10)]
    public void Content_is_as_large_as_its_cells_will_need(int items, float height)
    {
        var content = Make("""
            <object id="content"><Canvas /><object id="list" size="50 50"><GridLayout limit="Columns" count="3" cell="80 100" spacing="5 10" margins="1 4 2 6" />
              <UIContentGrid _layout="#list" /></object></object>
            """).GetInChildren<UIContentGrid>()!;
        content.UpdateSize(items);
        Assert.Equal(new Vector2(253, height), content.Content.Size);
    }

    [Fact]
    public void A_translated_text_is_there_for_the_first_picture() => Assert.Equal("exp-zh",
        Make("""<object><Canvas /><object name="Text"><Text /><UILanguageTMP key="exp" /></object></object>""").GetInChildren<Text>()!.Content);

    [Fact]
    public void Cells_are_made_once_and_stand_in_order_beside_their_pattern()
    {
        var list = Make("""
            <object name="List"><Canvas /><Rows rows="#row" />
              <object id="row" name="Row"><Row label="#text" /><object id="text" name="Text"><Text /></object></object>
              <object name="Footer" />
            </object>
            """);
        var rows = list.Get<Rows>()!.rows;
        Assert.Equal("", Shown());
        rows.Show(["a", "b", "c"], (row, text) => row.Label.Content = text);
        Assert.Equal("a b c", Shown());
        Assert.Equal("Footer", list.Child(list.ChildCount - 1).Name);
        var first = rows[0];
        rows.Show(1);
        rows.Show(["d", "e"], (row, text) => row.Label.Content = text);
        Assert.Equal("d e", Shown());
        Assert.Same(first, rows[0]);
        Assert.Throws<ArgumentOutOfRangeException>(() => rows[2]);

        // A copy of the whole list has cells of its own.
        var twin = list.Copy().Get<Rows>()!.rows;
        twin.Show(["x"], (row, text) => row.Label.Content = text);
        Assert.Equal("d e", Shown());

        string Shown()
        {
            var texts = new List<Text>();
            list.GetAll(texts);
            return string.Join(' ', texts.Select(t => t.Content));
        }
    }

    [Fact]
    public void A_countdown_goes_on_after_it_was_hidden()
    {
        var screen = Make("""
            <object><Canvas /><object id="time" name="Time"><Text /><UITimeCount _text_time="#time" /></object></object>
            """);
        var count = screen.GetInChildren<UITimeCount>()!;
        var noon = new DateTime(2030, 1, 1, 12, 0, 0);
        Runtime.Clock.LocalNow = () => noon;
        count.TargetTime = 13 * 60 * 60;
        Driver.Step();
        Assert.Equal("01:00:00", count.Get<Text>()!.Content);
        screen.Active = false;
        Driver.Step();
        Runtime.Clock.LocalNow = () => noon.AddMinutes(20);
        screen.Active = true;
        Driver.Step(2);
        Assert.Equal("00:40:00", count.Get<Text>()!.Content);
    }

    [Fact]
    public void The_chosen_tab_of_a_bar_cannot_be_pressed()
    {
        string tab = """
            <object name="Tab" size="100 50"><Image catches="true" /><Text id="t" /><Button click="OnClick" />
              <UINavItem _text="#T" _button="#T" /></object>
            """;
        var bar = Make($"""
            <object name="Bar"><Canvas /><UINav />{string.Join("", Enumerable.Range(1, 3).Select(i =>
                tab.Replace("\"Tab\"", $"\"Tab{i}\" id=\"T{i}\" at=\"{i * 120} 0\"").Replace("#T", $"#T{i}").Replace("<Text id=\"t\" />", "<Text />")))}
            </object>
            """).Get<UINav>()!;
        var told = new List<int>();
        bar.ActionClick = told.Add;
        Driver.Step();
        foreach (string name in new[] { "Tab1", "Tab3", "Tab3", "Tab1" }) Driver.Tap(name);
        Assert.Equal([3, 1], told);
        Assert.Equal(1, bar.CurrentKey);
    }

    [Theory]
    [InlineData("Width", 200, 100, 50, 50, 25)]
    [InlineData("Height", 200, 100, 50, 100, 50)]
    [InlineData("Max", 300, 100, 0, 150, 50)]
    [InlineData("Max", 100, 100, 0, 100, 100)]
    public void Pictures_fit_without_losing_their_shape(string type, float width, float height, float target, float fitWidth, float fitHeight)
    {
        var picture = Make($"""
            <object name="Picture"><Canvas /><object name="It" size="1 1"><Image /><UIImageAdjust _type="{type}" _target="{target}" _max_size="150 150" /></object></object>
            """).GetInChildren<UIImageAdjust>()!;
        picture.UpdateSprite(new Sprite { Name = "", Page = new Texture(1, 1), Size = new(width, height), UvMin = default, UvMax = new(1) });
        Assert.Equal(new Vector2(fitWidth, fitHeight), picture.ImageSize);
    }

    [Theory]
    [InlineData(1080, 2400, 12)]
    [InlineData(1440, 1920, 9.6)]
    [InlineData(540, 960, 9.6)]
    public void A_camera_sees_the_whole_design_in_any_window(float width, float height, float half)
    {
        ((NoWindow)Host.Devices.Window).Size = new(width, height);
        var camera = Make("""<object name="Eye"><Camera /><ZR2DCameraAdjust /></object>""").Get<Camera>()!;
        Assert.Equal(half, camera.HalfHeight, 0.001);
    }

    [Fact]
    public void A_list_pulled_beyond_its_upper_end_asks_for_more()
    {
        var list = Make("""
            <object name="Page"><Canvas />
              <object name="List" size="400 400"><Image catches="true" /><UIScrollRectRefresh content="#c" isRefreshDragDown="true" />
                <object id="c" anchor="0 1 1 1" pivot="0.5 1" size="0 800" /></object>
            </object>
            """).GetInChildren<UIScrollRectRefresh>()!;
        int asked = 0;
        list.OnRefreshDragDown = () => asked++;
        Driver.Step();
        var middle = Driver.OnDesign(540, 960);
        Driver.Drag(middle, middle + new Vector2(0, 100));
        Assert.Equal(0, asked);
        Driver.Drag(middle, middle - new Vector2(0, 180));
        Assert.Equal(1, asked);
        list.SetContentHeight(10);
        Assert.Equal(401, list.Content.Rect!.Height);
    }

    [Fact]
    public void Zoomed_content_always_covers_its_view()
    {
        var map = Make("""
            <object name="Page"><Canvas />
              <object name="View" size="400 400"><Image catches="true" /><ZRScrollZoom content="#c" horizontal="true" /><object id="c" size="800 1000" /></object>
            </object>
            """).GetInChildren<ZRScrollZoom>()!;
        Assert.Equal(0.5f, map.MinScale);
        Assert.Equal(0.55f, map.CurrentScale, 0.001);
        map.ScrollZoom(100);
        Assert.Equal(0.75f, map.CurrentScale, 0.001);
        map.Content.Position = new(5000, -5000);
        map.ScrollZoom(-1000);
        Assert.Equal(0.5f, map.CurrentScale);
        Assert.Equal(new Vector2(0, -50), map.Content.Position);
    }

    [Theory]
    [InlineData(TipInSceneType.Damage, "12", "12", 1)]
    [InlineData(TipInSceneType.Critical, "12", "12", 1.5)]
    [InlineData(TipInSceneType.Miss, "12", "dodge-en", 1)]
    public void A_text_in_the_world_says_its_kind_and_is_used_again(TipInSceneType type, string posted, string shown, float scale)
    {
        SettingsAssets.Add(new GConfig { TipInSceneColors = [new() { Type = type, Color = Colour.White }] });
        Singletons.Reset();
        Configure([], "dodge");
        GUserData.Instance.SetAppLanguage(SystemLanguage.English);
        var tips = Make("""
            <object name="Tips"><Canvas /><TipInScene _prefab_tip="#item" />
              <object id="item" name="Item"><TipTextItem _text="#text" _tran_text="#text" _time="1" /><object id="text" name="Text"><Text /></object></object>
            </object>
            """);
        Driver.Step();
        for (int i = 0; i < 2; i++)
        {
            Post(TipInScene.E_TEXT_TIP, new TipInScene.TextInfo(type, posted, default));
            Driver.Step(50);
            Assert.Equal(shown, Driver.Read("Item"));
            Assert.Equal(scale, Driver.Find("Item/Text")!.Scale.X, 0.001);
            Driver.Step(15);
            Assert.Null(Driver.Find("Item"));
        }
        Assert.Equal(2, tips.ChildCount);
    }

    [Fact]
    public void What_one_actor_loses_within_a_moment_is_one_number_that_grows()
    {
        SettingsAssets.Add(new GConfig { TipInSceneColors = [.. Enum.GetValues<TipInSceneType>().Select(type => new TipInSceneColor { Type = type })] });
        Singletons.Reset();
        Configure([], "dodge");
        Make("""
            <object name="Tips"><Canvas /><TipInScene _prefab_tip="#item" />
              <object id="item" name="Item"><TipTextItem _text="#text" _tran_text="#text" /><object id="text" name="Text"><Text /></object></object>
            </object>
            """);
        Driver.Step();
        string[] Shown()
        {
            var texts = new List<Text>();
            Driver.Find("Tips")!.GetAll(texts);
            return [.. texts.Select(text => text.Content).Order(StringComparer.Ordinal)];
        }
        TipInScene.Show(TipInSceneType.Damage, 30, default, owner: 1);
        TipInScene.Show(TipInSceneType.Damage, 5, default, owner: 2);
        TipInScene.Show(TipInSceneType.AddHp, 7, default, owner: 1);
        TipInScene.Show(TipInSceneType.Damage, 1, default);
        TipInScene.Show(TipInSceneType.Damage, 2, default);
        Driver.Step(10);
        TipInScene.Show(TipInSceneType.Damage, 12, default, owner: 1);
        TipInScene.Show(TipInSceneType.Critical, 6, default, owner: 2);
        TipInScene.Show(TipInSceneType.AddHp, 3, default, owner: 1);
        Assert.Equal(["+10", "-1", "-11!", "-2", "-42"], Shown());
        Driver.Step(15);
        TipInScene.Show(TipInSceneType.Damage, 9, default, owner: 1);
        Assert.Equal(["+10", "-1", "-11!", "-2", "-42", "-9"], Shown());
    }

    [Theory]
    [InlineData(8, 4, 196)]
    [InlineData(9, 5, 150)]
    [InlineData(18, 6, 120)]
    [InlineData(40, 10, 59)]
    public void Cells_that_are_too_many_for_their_room_become_smaller(int cells, int columns, int size)
    {
        var fit = Make("""
            <object id="grid" name="Grid" size="880 408"><Canvas />
              <GridLayout limit="Columns" count="4" cell="196 196" spacing="32 16" /><GridFit _layout="#grid" _room="880 408" />
            </object>
            """).Get<GridFit>()!;
        var layout = fit.Get<GridLayout>()!;
        fit.Fit(cells);
        Assert.Equal((columns, size), (layout.Count, (int)layout.Cell.X));
        fit.Fit(1);
        Assert.Equal((4, 196), (layout.Count, (int)layout.Cell.X));
    }

    [Fact]
    public void A_held_button_tells_when_it_is_pressed_and_let_go()
    {
        var button = Make("""
            <object name="Page"><Canvas /><object name="Hold" size="100 100"><Image catches="true" /><MyButton /></object></object>
            """).GetInChildren<MyButton>()!;
        var told = new List<string>();
        button.onPressDown.Add(() => told.Add("down"));
        button.onPressUp.Add(() => told.Add("up"));
        button.Clicked.Add(() => told.Add("click"));
        Driver.Tap("Hold");
        button.Enable = false;
        Driver.Tap("Hold");
        Assert.Equal(["down", "up", "click", "click"], told);
    }
}
