using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests;

public class WidgetTests : IDisposable
{
    /// <summary>Frames between two presses of a player who presses steadily, about three times a second.</summary>
    const int Pause = 15;

    readonly EngineHost host = new(Devices.None());
    readonly Driver driver;
    readonly SceneObject canvas;
    readonly List<string> told = [];

    public WidgetTests()
    {
        driver = new Driver(host);
        canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
    }

    public void Dispose() => host.Dispose();

    T Add<T>(string name, float x, float y, float width, float height, SceneObject? parent = null) where T : Component, new()
    {
        var o = new SceneObject(name, parent ?? canvas);
        (o.Rect!.Size, o.Rect.Offset) = (new(width, height), new(x, y));
        o.Add<Image>().Catches = true;
        return o.Add<T>();
    }

    [Fact]
    public void A_button_is_clicked_where_it_lies_and_only_when_released_on_it()
    {
        var button = Add<Button>("ok", 100, 200, 300, 100);
        button.Clicked.Add(() => told.Add("click"));
        driver.Tap("ok");
        driver.Tap(driver.OnDesign(540, 300));
        driver.Drag(driver.PlaceOf(button.Object), driver.OnDesign(100, 100));
        Assert.Equal(["click"], told);
        Assert.False(button.IsPressed);

        button.LooksOff = true;
        driver.Tap("ok");
        button.Usable = false;
        driver.Tap("ok");
        Assert.Equal(2, told.Count);
    }

    [Theory]
    [InlineData("ok ok ok ok ok", "first again again again again")]
    [InlineData("ok ok rest ok ok", "first again first again")]
    [InlineData("ok pause ok pause ok pause ok", "first again first again")] // steady presses
    [InlineData("ok beat ok beat ok beat ok beat ok beat ok", "first again again again again first")] // steady ones in a hurry
    [InlineData("ok other ok other", "first first first first")]
    [InlineData("ok beside ok", "first again again")] // a finger does not hit the same pixel
    [InlineData("ok end end", "first again again")] // two thumbs on one wide button
    public void Whatever_follows_on_a_place_within_the_time_of_a_double_tap_is_no_new_tap(string taps, string counted)
    {
        var pointers = host.Runtime.Service<Pointers>();
        void Note() => told.Add(pointers.IsRepeat ? "again" : "first");
        Add<Button>("ok", -200, 200, 600, 100).Clicked.Add(Note);
        Add<Button>("other", 300, 200, 300, 100).Clicked.Add(Note);
        var middle = driver.PlaceOf(driver.Find("ok")!);
        foreach (string tap in taps.Split(' '))
            if (tap == "rest") driver.Step((int)(Intent.DoubleTapTime / Clock.Step) + 1);
            else if (tap == "pause") driver.Step(Pause);
            else if (tap == "beat") driver.Step(Pause / 2);
            else if (tap == "beside") driver.Tap(middle + new Vector2(20, 30));
            else if (tap == "end") driver.Tap(middle + new Vector2(250, 0));
            else driver.Tap(tap);
        Assert.Equal(counted, string.Join(' ', told));
    }

    [Fact]
    public void Steady_presses_answer_a_question_that_comes_up_under_the_finger_only_when_it_has_been_seen()
    {
        var pointers = host.Runtime.Service<Pointers>();
        var yes = Add<Button>("yes", 0, 200, 300, 100);
        var place = driver.PlaceOf(yes.Object);
        yes.Object.Active = false;
        host.Pointers.WorldTapped.Add(_ => yes.Object.Active = true);
        yes.Clicked.Add(() =>
        {
            told.Add(pointers.IsRepeat ? "again" : "first");
            yes.Object.Active = pointers.IsRepeat;
        });
        for (int i = 0; i < 10; i++) // asks, answers after a second, asks once more, and must not answer that sooner
        {
            driver.Tap(place);
            driver.Step(Pause);
        }
        Assert.Equal(["again", "again", "first", "again", "again", "first"], told);
    }

    [Fact]
    public void Steady_presses_do_not_answer_a_window_whose_button_comes_into_its_place_later()
    {
        var pointers = host.Runtime.Service<Pointers>();
        var window = Add<Group>("window", 0, 200, 600, 600).Object;
        var ok = Add<Button>("ok", 0, 0, 300, 100, window);
        ok.Clicked.Add(() => told.Add(pointers.IsRepeat ? "again" : "first"));
        var place = driver.PlaceOf(ok.Object);
        window.Active = ok.Object.Active = false;
        foreach (var next in (SceneObject[])[window, ok.Object, ok.Object])
        {
            driver.Tap(place);
            next.Active = true;
            driver.Step(Pause);
        }
        Assert.Equal(["again"], told);
    }

    [Theory]
    [InlineData("way half pay", 0)]
    [InlineData("way half pay half pay half pay half pay half pay", 0)]
    [InlineData("way half pay half pay half pay half pay half pay half pay", 1)] // has gone on for three seconds
    [InlineData("way half pay half half pay", 1)] // has paused
    [InlineData("way beside", 1)]
    [InlineData("way half scroll half pay", 1)]
    [InlineData("way wheel half pay", 1)]
    [InlineData("way half half ground half edge", 1)] // has missed the button at first
    [InlineData("way half half pay half cover half pay", 2)] // has pressed it while an answer was awaited, too
    [InlineData("way half cover half pay", 0)]
    public void A_button_that_spends_something_believes_only_who_can_mean_it(string steps, int spent)
    {
        var list = Add<ScrollView>("list", 0, 0, 1000, 1000);
        list.Content = new SceneObject("content", list.Object);
        list.Content.Rect!.Size = new(1000, 3000);
        var pay = Add<Button>("pay", 0, 200, 300, 100, list.Object);
        pay.Object.Add<SinglePress>().Insist = 3;
        pay.Clicked.Add(() => told.Add("spent"));
        var way = Add<Button>("way", 0, 200, 300, 100);
        way.Clicked.Add(() => way.Object.Active = false);
        var place = driver.PlaceOf(pay.Object);
        foreach (string step in steps.Split(' '))
            if (step == "half") driver.Step(30);
            else if (step == "beside") driver.Tap(place + new Vector2(100, 0));
            else if (step == "ground") driver.Tap(place + new Vector2(0, 60));
            else if (step == "edge") driver.Tap(place + new Vector2(0, 40));
            else if (step == "scroll") driver.Drag(place, place - new Vector2(0, 200));
            else if (step == "wheel") driver.Wheel(place, -1);
            else if (step == "cover")
            {
                var cover = Add<Group>("cover", 0, 0, 1000, 1000).Object;
                driver.Tap(place);
                cover.Destroy();
            }
            else driver.Tap(place);
        Assert.Equal(spent, told.Count);
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(20, 0)]
    public void A_list_of_gifts_that_has_only_now_come_is_not_closed_by_the_next_calm_press(int answered, int closed)
    {
        var claim = Add<Button>("claim", 0, 200, 300, 100);
        var gifts = Add<Button>("gifts", 0, 200, 300, 100);
        gifts.Object.Add<SinglePress>();
        gifts.Clicked.Add(() => told.Add("closed"));
        gifts.Object.Active = false;
        var place = driver.PlaceOf(claim.Object);
        driver.Tap(place);
        driver.Step(answered);
        gifts.Object.Active = true;
        driver.Step(30 - answered);
        driver.Tap(place);
        Assert.Equal(closed, told.Count);
    }

    [Fact]
    public void A_double_click_does_not_press_what_its_first_half_has_brought_under_the_mouse()
    {
        Add<Button>("behind", 0, 200, 300, 100).Clicked.Add(() => told.Add("behind"));
        var close = Add<Button>("close", 0, 200, 300, 100);
        close.Clicked.Add(() =>
        {
            told.Add("close");
            close.Object.Active = false;
        });
        var place = driver.PlaceOf(close.Object);
        driver.Tap(place);
        driver.Tap(place);
        Assert.Equal(["close"], told);
        driver.Tap(place);
        Assert.Equal(["close", "behind"], told);

        var window = Add<Button>("window", 0, -500, 300, 100);
        window.Object.Active = false;
        host.Pointers.WorldTapped.Add(_ => window.Object.Active = true);
        window.Clicked.Add(() =>
        {
            told.Add("window");
            window.Object.Active = false;
        });
        place = driver.PlaceOf(window.Object);
        driver.Tap(place);
        driver.Tap(place);
        Assert.Equal(["close", "behind"], told);
        driver.Tap(place);
        Assert.Equal(["close", "behind", "window"], told);
        driver.Tap(place);
        Assert.False(window.Object.Active);
    }

    [Fact]
    public void Of_two_fingers_on_a_button_the_first_counts_in_whatever_order_they_let_go()
    {
        var pointers = host.Runtime.Service<Pointers>();
        var button = Add<Button>("ok", 0, 200, 300, 100);
        button.Clicked.Add(() => told.Add(pointers.IsRepeat ? "again" : "first"));
        var down = new List<int>();
        foreach (var (kind, finger) in new[] { (InputKind.PointerDown, 0), (InputKind.PointerDown, 1), (InputKind.PointerUp, 0), (InputKind.PointerUp, 1) })
        {
            host.Devices.Window.Events.Add(new(kind) { Position = driver.PlaceOf(button.Object), Pointer = finger });
            driver.Step(3);
            down.Add(pointers.DownCount);
        }
        Assert.Equal(["first", "again"], told);
        Assert.Equal([1, 2, 1, 0], down);
    }

    [Fact]
    public void A_pressed_button_gives_way_and_springs_back_but_stays_where_it_can_be_tapped()
    {
        var button = Add<Button>("ok", 0, 0, 200, 100);
        var list = new DrawList();
        float Wide()
        {
            list.Begin(Canvas.DesignSize);
            host.Runtime.Service<Canvases>().Draw(list);
            return list.Vertices[1].At.X - list.Vertices[0].At.X;
        }
        button.PointerDown(new Pointer(0));
        driver.Step(6);
        Assert.Equal(188, Wide(), 1f);
        Assert.Equal(200, button.Object.Rect!.Width);
        button.PointerUp(new Pointer(0));
        driver.Step(8);
        Assert.Equal(200, Wide(), 1f);

        Assert.Equal(0u, list.Vertices[0].Fill);
        host.Devices.Window.Events.Add(new(InputKind.PointerMove) { Position = driver.PlaceOf(button.Object) });
        driver.Step();
        Wide();
        Assert.NotEqual(0u, list.Vertices[0].Fill); // it shines under the mouse
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1920)]
    [InlineData(3000, 2)]
    public void A_window_may_shrink_to_a_sliver_and_come_back(float width, float height)
    {
        void Fail(LogEntry entry) => told.Add(entry.Message);
        Log.Written += Fail;
        new SceneObject("eye").Add<Camera>();
        var back = Add<CoverParent>("back", 0, 0, 100, 100);
        var list = Add<ScrollView>("list", 0, 0, 400, 400);
        list.Content = new SceneObject("content", list.Object);
        list.Content.Add<VerticalLayout>().FitHeight = true;
        var text = new SceneObject("text", list.Content);
        text.Add<Text>().Content = "somewhat long";
        text.Add<FitText>();
        Add<Button>("ok", 300, 500, 200, 100).Clicked.Add(() => told.Add("click"));
        var window = (NoWindow)host.Devices.Window;
        window.Size = new(width, height);
        for (int i = 0; i < 3; i++)
        {
            driver.Tap(new Vector2(1, 1));
            host.Draw();
        }
        window.Size = Canvas.DesignSize;
        driver.Step();
        driver.Tap("ok");
        Log.Written -= Fail;
        Assert.Equal(["click"], told);
        Assert.True(float.IsFinite(text.WorldPosition.X + text.WorldPosition.Y));
        Assert.Equal(19.2f, back.Object.Scale.X);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(400, 1200)]
    public void A_box_on_a_canvas_stays_on_the_picture_it_was_measured_on(float width, float height)
    {
        ((NoWindow)host.Devices.Window).Size = new(width, height);
        driver.Step();
        host.Runtime.Templates.Source = _ => ("T.xml", "<object box='90 700 900 520'><object name='corner' box='0 0 0 0' /></object>");
        host.Runtime.Templates.Get("T").Copy(canvas);
        driver.Step();
        var off = driver.PlaceOf(driver.Find("corner")!) - driver.OnDesign(90, 700);
        Assert.InRange(off.Length(), 0, 0.01f);
        foreach (var end in (Vector2[])[driver.OnDesign(0, 1920), driver.OnDesign(1080, 0)]) // all of the picture fits into the window
            Assert.True(end.X >= 0 && end.Y >= 0 && end.X <= width && end.Y <= height, $"{end}");
    }

    [Fact]
    public void Of_canvases_on_one_another_the_one_with_the_highest_order_is_tapped()
    {
        var middle = driver.OnDesign(540, 960);
        foreach (int order in (int[])[3, 1, 4, 2])
        {
            var layer = new SceneObject("layer" + order);
            layer.Add<Canvas>().Order = order;
            Add<Button>("ok", 0, 0, 200, 100, layer).Clicked.Add(() =>
            {
                told.Add($"{order}");
                layer.Active = false;
            });
        }
        driver.Step();
        for (int i = 0; i < 4; i++)
        {
            driver.Tap(middle);
            driver.Step(Pause);
        }
        Assert.Equal(["4", "3", "2", "1"], told);
    }

    [Fact]
    public void A_link_is_tapped_where_it_stands_and_a_plain_text_lets_taps_through()
    {
        var card = Add<Button>("card", 0, 0, 600, 100);
        card.Clicked.Add(() => told.Add("card"));
        var text = new SceneObject("text", card.Object).Add<Text>();
        text.Object.Rect!.Fill();
        (text.Catches, text.Align, text.Size) = (true, TextAlign.Left, 40);
        text.LinkTapped.Add(told.Add);
        text.Content = "plain";
        driver.Tap("text");
        text.Content = "<a href=bridge>over there</a> and on";
        driver.Tap(driver.OnDesign(540 - 280, 960));
        driver.Tap(driver.OnDesign(540 + 280, 960));
        Assert.Equal(["card", "bridge"], told);
    }

    [Fact]
    public void What_covers_a_button_catches_its_taps_but_a_hole_lets_them_through()
    {
        Add<Button>("below", 0, 0, 200, 100).Clicked.Add(() => told.Add("below"));
        var cover = Add<Mask>("cover", 0, 0, 1080, 1920);
        cover.Inverse = true;
        var hole = new SceneObject("hole", canvas);
        hole.Rect!.Size = new(50, 50);
        hole.Rect.Offset = new(500, 500);
        cover.Area = hole;
        host.Pointers.WorldTapped.Add(_ => told.Add("world"));
        driver.Tap("below");
        Assert.Empty(told);
        hole.Rect.Offset = Vector2.Zero;
        driver.Tap("below");
        Assert.Equal(["below"], told);
        cover.Object.Active = false;
        driver.Tap(driver.OnDesign(20, 20));
        Assert.Equal(["below", "world"], told);

        // A sign in the world comes after everything on the screen.
        new SceneObject("eye").Add<Camera>();
        var sign = new SceneObject("sign") { Scale = new(0.01f) };
        sign.Add(new Canvas { Kind = CanvasKind.World });
        Add<Button>("buy", 0, 0, 300, 300, sign).Clicked.Add(() => told.Add("buy"));
        driver.Tap(driver.OnDesign(540, 960));
        driver.Tap(driver.OnDesign(540, 860));
        Assert.Equal(["below", "world", "below", "buy"], told);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void Nothing_is_drawn_outside_a_mask(float corner)
    {
        var frame = new SceneObject("frame", canvas);
        frame.Rect!.Size = new(200, 100);
        Add<Button>("inside", 60, 0, 40, 40, frame);
        Add<Button>("outside", 160, 0, 40, 40, frame);
        Assert.Equal(2, Drawn());
        frame.Add<Mask>().Corner = corner;
        Assert.Equal(1, Drawn());

        int Drawn()
        {
            var list = new DrawList();
            list.Begin(Canvas.DesignSize);
            driver.Step();
            host.Runtime.Service<Canvases>().Draw(list);
            return list.QuadCount;
        }
    }

    [Fact]
    public void The_world_is_steered_only_from_beside_the_interface_and_until_the_window_loses_the_player()
    {
        Add<Image>("cover", 0, 0, 600, 600);
        host.Pointers.WorldDragged.Add(_ => told.Add("steer"));
        host.Pointers.WorldUp.Add(_ => told.Add("stop"));
        var cover = driver.OnDesign(540, 960);
        driver.Drag(cover, cover + new Vector2(0, 200));
        Assert.Empty(told);

        var events = host.Devices.Window.Events;
        events.Add(new(InputKind.PointerDown) { Position = driver.OnDesign(100, 1800) });
        events.Add(new(InputKind.PointerMove) { Position = driver.OnDesign(100, 1700) });
        events.Add(new(InputKind.FocusLost));
        events.Add(new(InputKind.PointerUp) { Position = driver.OnDesign(100, 1700) });
        driver.Step();
        Assert.Equal(["steer", "stop"], told);

        told.Clear();
        host.Pointers.WorldTapped.Add(_ => told.Add("tap"));
        driver.Drag(driver.OnDesign(100, 1800), driver.OnDesign(100, 1700), duration: 1);
        driver.Tap(driver.OnDesign(100, 1800));
        Assert.Equal(["steer", "stop", "tap", "stop"], told);
    }

    [Fact]
    public void What_shines_under_the_mouse_stops_when_it_is_let_go_elsewhere()
    {
        var lamp = Add<Lamp>("lamp", 0, 0, 200, 100);
        var place = driver.PlaceOf(lamp.Object);
        driver.Drag(place, place);
        Assert.True(lamp.Shines);
        driver.Drag(place, place + new Vector2(0, 200));
        Assert.False(lamp.Shines);
    }

    sealed class Lamp : Component, IHoverable
    {
        public bool Shines { get; private set; }
        public void HoverChanged(bool over) => Shines = over;
    }

    [Theory]
    [InlineData(100, "buy")]
    [InlineData(300, "steer stop")]
    public void A_swipe_that_leaves_a_sign_in_the_world_steers(float way, string expected)
    {
        new SceneObject("eye").Add<Camera>();
        var sign = new SceneObject("sign") { Scale = new(0.01f) };
        sign.Add(new Canvas { Kind = CanvasKind.World });
        Add<Button>("buy", 0, 0, 300, 300, sign).Clicked.Add(() => told.Add("buy"));
        host.Pointers.WorldDragged.Add(_ => told.Add("steer"));
        host.Pointers.WorldUp.Add(_ => told.Add("stop"));
        driver.Drag(driver.OnDesign(540, 960), driver.OnDesign(540, 960 - way));
        Assert.Equal(expected, string.Join(' ', told.Distinct()));
    }

    [Fact]
    public void A_list_that_was_put_away_while_it_glided_lies_still_when_it_is_shown_again()
    {
        var list = List("list", 600, canvas);
        var middle = driver.PlaceOf(list.Object);
        driver.Drag(middle, middle + new Vector2(0, 200), 5);
        Assert.True(list.Velocity.Y > 300);
        list.Object.Active = false;
        list.Object.Active = true;
        Assert.Equal(0, list.Velocity.Y);
    }

    [Fact]
    public void A_hand_that_has_just_dragged_has_not_rested()
    {
        var middle = driver.PlaceOf(List("list", 600, canvas).Object);
        driver.Drag(middle, middle + new Vector2(0, 200), 5);
        Assert.InRange(host.Pointers.Rested, 0, 0.5);
    }

    [Fact]
    public void A_list_leaves_drags_across_its_direction_to_the_list_around_it()
    {
        var outer = List("outer", 400, canvas);
        var inner = List("inner", 300, outer.Content);
        (inner.Horizontal, inner.Vertical) = (true, false);
        var middle = driver.PlaceOf(inner.Object);
        driver.Drag(middle, middle + new Vector2(10, 100));
        Assert.Equal((0, true), (inner.Content.Position.X, outer.Content.Position.Y > 50));
        driver.Drag(middle, middle + new Vector2(-100, 10));
        Assert.True(inner.Content.Position.X < -50);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(20)]
    public void A_list_follows_the_whole_way_of_the_hand_however_few_steps_that_takes(int steps)
    {
        var list = List("list", 600, canvas);
        var middle = driver.PlaceOf(list.Object);
        driver.Drag(middle, middle + new Vector2(0, 200), steps);
        Assert.True(MathF.Round(list.Content.Position.Y) >= 200 - Pointers.DragDistance);
    }

    [Theory]
    [InlineData(5, "")]
    [InlineData(40, "row-3")]
    public void A_press_stops_a_gliding_list_and_counts_if_the_list_was_slow_enough_to_aim_at_a_row(int frames, string expected)
    {
        var list = List("list", 600, canvas);
        for (int i = -4; i <= 4; i++)
        {
            string name = "row" + i;
            Add<Button>(name, 0, i * 60, 600, 60, list.Content).Clicked.Add(() => told.Add(name));
        }
        var middle = driver.PlaceOf(list.Object);
        host.Devices.Window.Events.Add(new(InputKind.PointerDown) { Position = middle });
        for (int i = 1; i <= 4; i++)
        {
            host.Devices.Window.Events.Add(new(InputKind.PointerMove) { Position = middle + new Vector2(0, i * 30) });
            driver.Step();
        }
        host.Devices.Window.Events.Add(new(InputKind.PointerUp) { Position = middle + new Vector2(0, 120) });
        driver.Step(frames);
        Assert.True(list.Velocity.Y > 100);
        driver.Tap("row-3");
        Assert.Equal(0, list.Velocity.Y);
        Assert.Equal(expected, string.Concat(told));
    }

    [Fact]
    public void A_press_on_a_row_counts_if_the_hand_slips_a_little_or_where_the_list_cannot_go()
    {
        var list = List("list", 600, canvas);
        Add<Button>("row", 0, 0, 600, 60, list.Content).Clicked.Add(() => told.Add("row"));
        var middle = driver.PlaceOf(list.Object);
        driver.Drag(middle, middle + new Vector2(60, 10));
        Assert.Equal(["row"], told);
        driver.Drag(middle, middle + new Vector2(10, 28));
        Assert.Equal(["row"], told);
        driver.Drag(middle, middle + new Vector2(10, 20));
        Assert.Equal(["row", "row"], told);
        list.Content.Rect!.Size = list.Object.Rect!.Size;
        driver.Drag(middle, middle + new Vector2(10, 28));
        Assert.Equal(["row", "row", "row"], told);
    }

    [Fact]
    public void A_list_follows_its_bar_when_that_is_dragged()
    {
        var list = List("list", 600, canvas);
        var track = Add<Image>("track", 290, 0, 20, 600, list.Object);
        var thumb = new SceneObject("thumb", track.Object);
        track.Object.Add(new ScrollMark { Track = track.Object, Thumb = thumb });
        track.Catches = true;
        driver.Step();
        foreach (int end in (int[])[1, 0])
        {
            var grip = driver.PlaceOf(thumb);
            driver.Drag(grip, grip with { Y = driver.PlaceOf(list.Object).Y + (end - 0.5f) * 1000 });
            Assert.Equal(end, list.VerticalPosition);
        }
    }

    ScrollView List(string name, float size, SceneObject parent)
    {
        var list = Add<ScrollView>(name, 0, 0, size, size, parent);
        list.Content = new SceneObject("content", list.Object);
        list.Content.Rect!.Size = new(size * 3);
        return list;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Groups_can_let_taps_through_or_catch_them_and_do_nothing(bool holdsCanvas)
    {
        Add<Button>("below", 0, 0, 200, 100).Clicked.Add(() => told.Add("below"));
        var holder = new SceneObject("holder", canvas);
        var top = Add<Button>("top", 0, 0, 200, 100, holder);
        top.Clicked.Add(() => told.Add("top"));
        if (holdsCanvas) top.Object.Add<Canvas>().Order = 1;
        var group = holder.Add<Group>();
        driver.Tap("top");
        group.Usable = false;
        driver.Tap("top");
        group.Blocks = false;
        driver.Step(Pause);
        driver.Tap("top");
        Assert.Equal(["top", "below"], told);
    }

    [Fact]
    public void A_list_scrolls_gives_way_at_its_end_and_springs_back_while_its_buttons_stay_quiet()
    {
        var o = new SceneObject("list", canvas);
        o.Rect!.Size = new(400, 600);
        o.Add<Image>().Catches = true;
        var content = new SceneObject("content", o);
        content.Rect!.SetAnchors(new(0, 1), new(1, 1));
        content.Rect.Pivot = new(0.5f, 1);
        content.Rect.SizeDelta = new(0, 1800);
        var list = (ScrollView)o.Add(new ScrollView { Content = content });
        Add<Button>("row", 0, 600, 400, 500, content).Clicked.Add(() => told.Add("row"));
        Assert.Equal(1, list.VerticalPosition, 3);

        var middle = driver.PlaceOf(o);
        var low = middle - new Vector2(20, 250);
        driver.Drag(low, low + new Vector2(0, 300));
        Assert.InRange(list.VerticalPosition, 0.6f, 0.8f);
        driver.Step(200);
        Assert.Empty(told);

        list.VerticalPosition = 0;
        Point(InputKind.PointerDown, 0);
        for (int i = 1; i <= 10; i++) Point(InputKind.PointerMove, i * 30);
        Assert.True(list.VerticalPosition < -0.05f);
        Point(InputKind.PointerUp, 300);
        driver.Step(120);
        Assert.Equal(0, list.VerticalPosition, 3);

        list.VerticalPosition = 0.25f;
        Assert.Equal(0.25f, list.VerticalPosition, 3);
        driver.Wheel(middle, 1);
        Assert.InRange(list.VerticalPosition, 0.3f, 0.4f);
        host.Pointers.WorldWheel.Add(notches => told.Add($"zoom {notches}"));
        driver.Wheel(middle, 50);
        Assert.Equal(1, list.VerticalPosition, 3);
        driver.Wheel(driver.OnDesign(20, 20), 2);
        Assert.Equal(["zoom 2"], told);

        list.VerticalPosition = 0.5f;
        Point(InputKind.PointerDown, 0);
        Point(InputKind.PointerMove, -100);
        driver.Wheel(middle - new Vector2(0, 100), 1);
        float turned = list.VerticalPosition;
        Point(InputKind.PointerMove, -101);
        Assert.Equal(turned, list.VerticalPosition, 0.01f); // the drag goes on from where the wheel has brought the list
        Point(InputKind.PointerUp, -101);
        list.Velocity = Vector2.Zero;

        (list.Horizontal, list.Vertical, content.Rect.SizeDelta) = (true, false, new(800, 1800));
        float left = content.Rect.Offset.X;
        driver.Wheel(middle, -1); // a list that only goes sideways is turned that way
        float after = content.Rect.Offset.X;
        Assert.True(after < left);
        host.Devices.Window.Events.Add(new(InputKind.Wheel) { Position = middle, Amount = new(-1, 0) }); // two fingers on a touchpad
        driver.Step();
        Assert.Equal(left, content.Rect.Offset.X);

        void Point(InputKind kind, float y)
        {
            host.Devices.Window.Events.Add(new(kind) { Position = middle + new Vector2(0, y) });
            driver.Step();
        }
    }

    [Fact]
    public void A_field_takes_any_script_keeps_its_limit_and_ends_before_the_next_click()
    {
        var field = Field("name");
        field.Limit = 6;
        field.Changed.Add(text => told.Add(text));
        field.Ended.Add(text => told.Add("ended " + text));
        Add<Button>("other", 0, 400, 200, 100).Clicked.Add(() => told.Add("click"));
        Add<Image>("ground", 0, -400, 200, 100);
        driver.Tap("name");
        driver.Tap("ground");
        driver.Type("苔a😀");
        driver.Key(Key.Left);
        driver.Key(Key.Backspace);
        host.Devices.Window.Events.Add(new(InputKind.Paste) { Text = "l\r\nmoss\n" });
        driver.Step();
        driver.Tap("other");
        driver.Type("x");
        Assert.Equal(["苔", "苔a", "苔a😀", "苔😀", "苔l mo😀", "ended 苔l mo😀", "click"], told);
        field.Password = true;
        field.Value = "abc";
        Assert.Equal("•••", field.Text.Content);
        driver.Tap(driver.PlaceOf(field.Object) - new Vector2(150, 0));
        driver.Type("x"); // where the pointer was, before the first letter
        Assert.Equal("xabc", field.Value);
        driver.Tap("name");
        Assert.True(host.Runtime.Service<Typing>().IsBusy);
        field.Object.Active = false;
        Assert.False(host.Runtime.Service<Typing>().IsBusy); // keys are for the game again
    }

    [Fact]
    public void A_single_letter_can_be_marked_with_the_mouse()
    {
        var field = Field("name");
        field.Value = "lost";
        var corner = driver.PlaceOf(field.Object) + field.Text.Object.Rect!.Local.Min;
        driver.Drag(corner + field.Text.Layout.CaretAt(0), corner + field.Text.Layout.CaretAt(1));
        driver.Type("p");
        Assert.Equal("post", field.Value);
    }

    [Fact]
    public void What_an_input_method_composes_is_shown_but_not_yet_written()
    {
        var window = (NoWindow)host.Devices.Window;
        var field = Field("name");
        Assert.Null(window.Writing);
        driver.Tap("name");
        driver.Type("a<c");
        driver.Key(Key.Left);
        Assert.NotNull(window.Writing);
        Compose("ni hao");
        Assert.Equal(("a<c", "a&lt;<u>ni hao</u>c"), (field.Value, field.Text.Content));
        Compose("");
        driver.Type("你好");
        Assert.Equal(("a<你好c", "a<你好c"), (field.Value, field.Text.Content));
        Compose("x");
        field.Object.Active = false;
        driver.Step();
        Assert.Equal(("a<你好c", null), (field.Text.Content, window.Writing));

        void Compose(string text)
        {
            window.Events.Add(new(InputKind.Composing) { Text = text });
            driver.Step();
        }
    }

    [Fact]
    public void The_caret_stays_inside_a_field_that_is_too_short_for_its_text()
    {
        var field = Field("name");
        field.Caret = new SceneObject("caret", field.Text.Object).Add<Image>();
        float Caret() => field.Caret.Object.WorldPosition.X - field.Object.WorldPosition.X;
        driver.Step();
        Assert.False(field.Caret.Enabled);
        driver.Tap("name");
        Assert.True(field.Caret.Enabled);
        driver.Type(new string('m', 100));
        Assert.InRange(Caret(), 150, 200);
        driver.Key(Key.Home);
        Assert.Equal(-200, Caret(), 1);
        driver.Key(Key.End);
        driver.Key(Key.Escape);
        driver.Tap("name");
        driver.Type("x");
        Assert.InRange(field.Value.IndexOf('x'), 1, 50); // between the letters that were pressed, and not near the end of the text
    }

    [Fact]
    public void The_line_that_is_written_stays_inside_a_field_with_too_few_lines()
    {
        var field = Field("words");
        field.Lines = true;
        (field.Text.Size, field.Text.Anchor) = (30, TextAnchor.Top);
        field.Caret = new SceneObject("caret", field.Text.Object).Add<Image>();
        float Caret() => field.Caret.Object.WorldPosition.Y - field.Object.WorldPosition.Y;
        driver.Tap("words");
        float first = Caret();
        for (int line = 0; line < 6; line++) driver.Key(Key.Enter);
        driver.Type("low");
        Assert.InRange(Caret(), -40, 40);
        driver.Key(Key.Home);
        Assert.Equal(first, Caret(), 0.1f);
        driver.Key(Key.End);
        driver.Key(Key.Escape);
        Assert.Equal(0, field.Text.Object.Rect!.Offset.Y); // who only reads begins at the top
        driver.Tap("words");
        Assert.Equal(0, field.Text.Object.Rect.Offset.Y); // the caret goes to the line that was pressed
    }

    [Fact]
    public void Enter_sends_a_text_once_however_long_it_is_held()
    {
        var field = Field("words");
        field.KeepsFocus = true;
        field.Sent.Add(told.Add);
        driver.Tap("words");
        driver.Type("hi");
        driver.Key(Key.Enter);
        host.Devices.Window.Events.Add(new(InputKind.KeyDown) { Key = Key.Enter, Repeated = true });
        driver.Step();
        Assert.Equal(["hi"], told);
    }

    [Fact]
    public void A_key_that_is_held_from_before_writes_nothing()
    {
        var field = Field("name");
        void Write(Key key, char letter, bool isRepeated)
        {
            host.Devices.Window.Events.Add(new(InputKind.KeyDown) { Key = key, Repeated = isRepeated });
            host.Devices.Window.Events.Add(new(InputKind.Character) { Character = letter });
            driver.Step();
        }
        driver.Tap("name");
        Write(Key.W, 'w', true);
        driver.Type("é"); // an input method writes without keys
        Write(Key.W, 'w', true);
        Write(Key.A, 'a', false);
        Write(Key.A, 'a', true);
        Assert.Equal("éaa", field.Value);
    }

    [Theory]
    [InlineData("1", 190, "5")]
    [InlineData("Quiet Trout", 190, "Quiet 5")]
    [InlineData("Quiet Trout", -190, "5 Trout")]
    [InlineData("", 0, "5")]
    public void What_is_typed_after_a_double_click_takes_the_place_of_the_marked_word(string text, float x, string changed)
    {
        var field = Field("words");
        field.Selection = new SceneObject("selection", field.Text.Object).Add<Image>();
        field.Text.Align = TextAlign.Left;
        field.Value = text;
        var place = driver.PlaceOf(field.Object) + new Vector2(x, 0);
        driver.Tap(place);
        driver.Drag(place, place + new Vector2(-8, 0), 2); // the hand is not steady
        Assert.Equal(text != "", field.Selection.Enabled);
        driver.Type("5");
        Assert.Equal(changed, field.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_the_next_letter_replaces_is_marked(bool lines)
    {
        var field = Field("words");
        field.Selection = new SceneObject("selection", field.Text.Object).Add<Image>();
        field.Text.Align = TextAlign.Left;
        (field.Lines, field.Value) = (lines, "Quiet Trout");
        var place = driver.PlaceOf(field.Object);
        driver.Drag(place + new Vector2(190, 0), place - new Vector2(199, 0));
        Assert.True(field.Selection.Enabled);
        driver.Type("5");
        Assert.Equal(("5", false), (field.Value, field.Selection.Enabled));
    }

    [Fact]
    public void The_tab_key_leads_to_the_next_field_and_back_to_the_first()
    {
        var (account, password) = (Field("account"), Field("password"));
        password.Object.Position = new(0, 200);
        driver.Tap("account");
        driver.Type("nora");
        driver.Key(Key.Tab);
        driver.Type("secret");
        driver.Key(Key.Tab);
        driver.Type("h");
        Assert.Equal(("norah", "secret"), (account.Value, password.Value));
    }

    [Fact]
    public void The_mouse_looks_like_a_caret_over_a_field_until_that_goes()
    {
        var window = (NoWindow)host.Devices.Window;
        var field = Field("name");
        var place = driver.PlaceOf(field.Object);
        driver.Drag(place, place);
        Assert.True(window.IsOverText);
        field.Object.Active = false;
        Assert.False(window.IsOverText);
    }

    TextField Field(string name)
    {
        var o = new SceneObject(name, canvas);
        o.Rect!.Size = new(400, 80);
        o.Add<Image>().Catches = true;
        var inner = new SceneObject("text", o);
        inner.Rect!.Fill();
        return (TextField)o.Add(new TextField { Text = inner.Add<Text>() });
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_stops_at_its_ends()
    {
        var slider = Add<Slider>("volume", 100, 0, 400, 40);
        (slider.Min, slider.Max, slider.WholeNumbers) = (10, 20, true);
        slider.Handle = new("handle", slider.Object);
        slider.Fill = new SceneObject("fill", slider.Object).Add<Image>();
        slider.Changed.Add(value => told.Add($"{value}"));
        var middle = driver.PlaceOf(slider.Object);
        driver.Tap(middle + new Vector2(85, 0));
        Assert.Equal(["17"], told);
        Assert.Equal((80, 0.7f), (MathF.Round(slider.Handle.Position.X), slider.Fill.Share));
        driver.Drag(middle, middle + new Vector2(-900, 0));
        Assert.Equal((10, "10"), (slider.Value, told[^1]));
        slider.Usable = false;
        driver.Tap(middle);
        Assert.Equal(10, slider.Value);
    }

    [Fact]
    public void A_button_shows_how_it_stands()
    {
        static Sprite Picture(string name) => new() { Name = name, Page = new(8, 8), UvMin = default, UvMax = Vector2.One, Size = new(8) };
        var button = Add<Button>("ok", 0, 0, 200, 100);
        button.Face = button.Object.Get<Image>()!;
        (button.Normal, button.Pressed, button.Off) = (Picture("normal"), Picture("pressed"), Picture("off"));
        button.Label = new("label", button.Object) { Position = new(0, 5) };
        string Shown() => $"{button.Face.Sprite?.Name} {button.Label.Position.Y}";
        button.PointerDown(new Pointer(0));
        Assert.Equal("pressed -3", Shown());
        button.PointerUp(new Pointer(0));
        Assert.Equal("normal 5", Shown());
        button.LooksOff = true;
        Assert.Equal(("off 5", 0), (Shown(), button.Face.Grey));
        button.Off = null;
        button.LooksOff = true;
        Assert.Equal(("normal 5", 1), (Shown(), button.Face.Grey));
    }

    [Theory]
    [InlineData(ImageMode.Auto, 8, FillFrom.Left, 1, "0 0 200 100")]
    [InlineData(ImageMode.Stretched, 8, FillFrom.Left, 1, "0 0 200 100")]
    [InlineData(ImageMode.Tiled, 8, FillFrom.Left, 1, "0 0 200 100")]
    [InlineData(ImageMode.Fitted, 8, FillFrom.Left, 1, "50 0 150 100")]
    [InlineData(ImageMode.Fitted, 2, FillFrom.Left, 1, "0 25 200 75")]
    [InlineData(ImageMode.Filled, 8, FillFrom.Right, 0.25f, "150 0 200 100")]
    [InlineData(ImageMode.Bar, 8, FillFrom.Left, 0.25f, "0 0 50 100")]
    [InlineData(ImageMode.Bar, 8, FillFrom.Right, 0.25f, "150 0 200 100")]
    [InlineData(ImageMode.Bar, 8, FillFrom.Top, 0.25f, "0 75 200 100")]
    [InlineData(ImageMode.Bar, 8, FillFrom.Left, 0, "")]
    public void A_picture_covers_as_much_of_its_rectangle_as_its_mode_says(ImageMode mode, float height, FillFrom from, float share, string covered)
    {
        var image = Add<Slider>("picture", 0, 0, 200, 100).Object.Get<Image>()!;
        image.Object.Rect!.Pivot = Vector2.Zero;
        (image.Mode, image.FillFrom, image.Share) = (mode, from, share);
        image.Sprite = new() { Name = "frame", Page = new(8, 8), UvMin = default, UvMax = Vector2.One, Size = new(8, height), Border = new(2, 2, 2, 2) };
        var list = new DrawList();
        list.Begin(Canvas.DesignSize);
        list.View = Matrix3x2.CreateTranslation(-image.Object.WorldPosition);
        image.RunDraw(list, 1);
        var corners = list.Vertices.ToArray().Select(v => v.At).ToList();
        Assert.Equal(covered, corners.Count == 0 ? "" : FormattableString.Invariant(
            $"{corners.Min(c => c.X)} {corners.Min(c => c.Y)} {corners.Max(c => c.X)} {corners.Max(c => c.Y)}"));
        image.SetNativeSize();
        Assert.Equal(new Vector2(8, height), image.Object.Rect.Size);
    }

    [Fact]
    public void One_toggle_of_a_group_is_on()
    {
        canvas.Add<ToggleGroup>();
        var a = Add<Toggle>("a", 0, 0, 100, 100);
        var b = Add<Toggle>("b", 200, 0, 100, 100);
        a.Changed.Add(on => told.Add("a" + on));
        (a.WhileOn, a.WhileOff) = (new("on", a.Object), new("off", a.Object));
        driver.Tap("a");
        Assert.Equal((true, false), (a.WhileOn.Active, a.WhileOff.Active));
        driver.Tap("a");
        driver.Tap("b");
        Assert.Equal((false, true), (a.WhileOn.Active, a.WhileOff.Active));
        Assert.Equal(["aTrue", "aFalse"], told);
        Assert.True(b.IsOn);
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(540, 1200)]
    [InlineData(900, 1200)]
    [InlineData(3, 2000)]
    public void A_canvas_before_a_moving_camera_has_true_places_in_the_world(float width, float height)
    {
        ((NoWindow)host.Devices.Window).Size = new(width, height);
        var eye = new SceneObject("eye") { Position = new(40, -20) }.Add<Camera>();
        var front = new SceneObject("front").Add(new Canvas { Kind = CanvasKind.Camera });
        var corner = new SceneObject("corner", front.Object);
        corner.Rect!.SetAnchors(Vector2.One, Vector2.One);
        driver.Step();
        eye.Object.Position = new(50, 5);
        driver.Step();
        var expected = eye.View.Bounds.Max;
        Assert.Equal(expected.X, corner.WorldPosition.X, 2);
        Assert.Equal(expected.Y, corner.WorldPosition.Y, 2);
    }

    sealed class CountedGraphic : Graphic
    {
        public int Draws;
        public float Opacity;
        public bool Fails;

        protected override void Draw(DrawList list, in Matrix3x2 place, float opacity)
        {
            Draws++;
            Opacity = opacity;
            if (Fails) throw new InvalidOperationException();
        }
    }

    [Fact]
    public void A_drawing_that_fails_is_told_once_and_the_others_appear()
    {
        void Tell(LogEntry entry) => told.Add(entry.Message);
        Add<CountedGraphic>("broken", 0, 0, 100, 100).Fails = true;
        var sound = Add<CountedGraphic>("sound", 0, 0, 100, 100);
        Log.Written += Tell;
        host.Draw();
        host.Draw();
        Log.Written -= Tell;
        Assert.Single(told);
        Assert.Equal(2, sound.Draws);
        Assert.Equal(2, ((NoGraphics)host.Devices.Graphics).LastQuads); // an image each, and nothing left of the frame before
    }

    [Fact]
    public void A_canvas_in_another_keeps_its_scale_is_drawn_once_and_fades_with_all_groups_around_it()
    {
        canvas.Add<Group>().Opacity = 0.5f;
        ((NoWindow)host.Devices.Window).Size = Canvas.DesignSize / 2;
        var inner = new SceneObject("inner", canvas);
        inner.Add(new Canvas { Order = 5 });
        var leaf = new SceneObject("leaf", inner);
        (leaf.Rect!.Size, leaf.Rect.Offset) = (new(100), new(200, 0));
        leaf.Add<Group>().Opacity = 0.5f;
        var graphic = leaf.Add<CountedGraphic>();
        driver.Step();
        graphic.Draws = 0;
        host.Draw();
        Assert.Equal((1, 0.25f), (graphic.Draws, graphic.Opacity));
        Assert.Equal(new Vector2(270 + 100, 480), leaf.WorldPosition);
    }

    [Fact]
    public void Layouts_share_out_room_and_fit_their_children()
    {
        var row = new SceneObject("row", canvas);
        row.Rect!.Size = new(500, 100);
        var line = (HorizontalLayout)row.Add(new HorizontalLayout { Spacing = 10, Margins = new(20, 0, 30, 0), Align = new(0.5f, 1) });
        var a = new SceneObject("a", row);
        a.Rect!.Size = new(100, 40);
        var b = new SceneObject("b", row);
        b.Rect!.Size = new(1, 40);
        b.Add(new LayoutItem { Weight = 1 });
        Assert.Equal(340, b.Rect.Width);
        Assert.Equal(new Vector2(-250 + 20 + 100 + 10 + 170, 50 - 20), b.Position);
        (line.FitWidth, line.FitHeight) = (true, true);
        Assert.Equal(new Vector2(160, 40), row.Rect.Size);

        var frame = new SceneObject("frame", canvas);
        var filled = new SceneObject("filled", frame);
        filled.Rect!.Fill();
        filled.Add(new HorizontalLayout());
        var middle = new SceneObject("middle", filled);
        foreach (float width in (float[])[200, 300])
        {
            frame.Rect!.Width = width;
            Assert.Equal(0, middle.Position.X);
        }

        var column = new SceneObject("column", canvas);
        column.Add(new VerticalLayout { Spacing = 10, Margins = new(1, 2, 3, 4), FitWidth = true, FitHeight = true, Stretch = true });
        var (first, last) = (new SceneObject("first", column), new SceneObject("last", column));
        (first.Rect!.Size, last.Rect!.Size) = (new(100, 40), new(60, 20));
        Assert.Equal(new Vector2(104, 76), column.Rect!.Size);
        Assert.Equal((new Vector2(100, 20), new Vector2(-52 + 1 + 50, -38 + 4 + 10)), (last.Rect.Size, last.Position));

        var grid = new SceneObject("grid", canvas);
        var cells = (GridLayout)grid.Add(new GridLayout
        {
            Cell = new(50, 60), Spacing = new(10, 5), Limit = GridLimit.Columns, Count = 3, FitWidth = true, FitHeight = true, Margins = new(1, 2, 3, 4),
        });
        for (int i = 0; i < 7; i++) _ = new SceneObject("cell", grid);
        Assert.Equal(new Vector2(174, 196), grid.Rect!.Size);
        Assert.Equal(new Vector2(-87 + 1 + 120 + 25, 98 - 2 - 65 - 30), grid.Child(5).Position);
        Assert.Equal(new Vector2(-87 + 1 + 25, 98 - 2 - 130 - 30), grid.Child(6).Position);
        (cells.Limit, cells.FitWidth, grid.Rect.Width) = (GridLimit.None, false, 4 + 2 * 60 - 10); // room for two in a row
        Assert.Equal((4 * 65 - 5 + 6, -57 + 1 + 25), (grid.Rect.Height, grid.Child(6).Position.X));
        (cells.Limit, cells.Count, grid.Rect.Width, cells.Align, cells.CentreLast) = (GridLimit.Columns, 4, 4 + 4 * 60 - 10 + 20, new(0.5f, 1), true);
        Assert.Equal((-127 + 1 + 10 + 25, -127 + 1 + 10 + 30 + 25), (grid.Child(0).Position.X, grid.Child(4).Position.X)); // three below four

        var note = new SceneObject("note", canvas);
        note.Add(new Text { Size = 10, Content = "aaaa bbbb" });
        note.Add(new FitText { MaxWidth = 25 });
        Assert.Equal(new Vector2(25, 24.8f), note.Rect!.Size);
        note.Get<Text>()!.Size = 5;
        Assert.Equal(6.2f, note.Rect.Height, 0.01f); // now it fits on one line
        var list = new DrawList();
        list.Begin(Canvas.DesignSize);
        note.Get<Text>()!.RunDraw(list, 0.5f);
        Assert.Equal(0x80808080, list.Vertices[0].Tint); // it fades with the window around it
        int letters = list.QuadCount;
        note.Get<Text>()!.Outlined = true;
        list.Begin(Canvas.DesignSize);
        note.Get<Text>()!.RunDraw(list, 1);
        Assert.Equal(3 * letters, list.QuadCount); // a shadow and an outline lie below
        int before = list.QuadCount;
        note.Add<Image>().RunDraw(list, 0.5f);
        Assert.Equal(0x80808080, list.Vertices[before * 4].Tint);
    }
}
