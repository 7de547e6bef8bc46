using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests;

/// <summary>
/// Tests how texts are laid out. In the test's typeface a Chinese character is as wide as the text's size, any
/// other half as wide, and a line 1.24 times as high.
/// </summary>
public class TextLayoutTests
{
    static readonly TextStyle Ten = new() { Size = 10 };
    readonly TextLayout layout = new(new PlainGlyphs());

    /// <summary>The lines into which a text was broken, found by the height of the caret at each character.</summary>
    string[] Lines(string text, float width, TextStyle? style = null)
    {
        layout.Set(text, style ?? Ten, new(width, float.PositiveInfinity));
        var lines = new List<string>();
        float baseline = float.NaN;
        for (int i = 0; i < layout.CharacterCount; i++)
        {
            float y = layout.CaretAt(i).Y;
            if (y != baseline) lines.Add("");
            baseline = y;
            lines[^1] += text[i];
        }
        return [.. lines.Select(l => l.TrimEnd())];
    }

    [Theory]
    [InlineData("one two three", 40, "one two|three")]
    [InlineData("unbreakable", 30, "unbrea|kable")]
    [InlineData("苔光村的早晨", 30, "苔光村|的早晨")]
    [InlineData("苔光村，早晨好", 30, "苔光|村，早|晨好")] // no line begins with a comma
    [InlineData("他说（好的）吧", 30, "他说|（好|的）吧")] // and none with a closing bracket
    [InlineData("点亮独木桥后开放。", 70, "点亮独木桥后|开放。")] // no character stands alone in the last line
    [InlineData("点亮\n后", 70, "点亮|后")]
    [InlineData("药很甜。生命+9%。", 70, "药很甜。|生命+9%。")] // a value stays with its name
    [InlineData("药很甜。生命+9%。", 50, "药很甜。|生命+9%。")]
    [InlineData("所有英雄生命+9%", 60, "所有英雄生命|+9%")] // unless that fills the line
    [InlineData("去Mosslight村", 60, "去Mosslight|村")]
    [InlineData("去 Mosslight", 50, "去|Mosslight")]
    [InlineData("a\n\nb", 50, "a||b")]
    public void Lines_break_where_each_script_allows_it(string text, float width, string lines)
    {
        string[] expected = lines.Split('|');
        string[] found = Lines(text, width);
        Assert.Equal(expected, found);
        Assert.Equal(expected.Length, layout.LineCount);
    }

    [Fact]
    public void Size_is_known_at_once_and_apart_from_the_box()
    {
        layout.Set("苔光村 ab\nx", Ten, new(30, 5));
        Assert.Equal((45, 3), (layout.PreferredWidth, layout.LineCount));
        Assert.Equal(37.2f, layout.PreferredHeight, 0.01);
        Assert.Equal(30, layout.Size.X);
        layout.Set("a<size=20>b</size>", Ten, new(30, 5));
        Assert.Equal(24.8f, layout.PreferredHeight, 0.01);
        layout.Set("a\nb\nc", Ten with { LineSpacing = 2 }, new(30, 5));
        Assert.Equal(62, layout.PreferredHeight, 0.01);
        layout.Set("", Ten, new(30, 5));
        Assert.Equal((0, 12.4f), (layout.PreferredWidth, layout.PreferredHeight));
    }

    [Theory]
    [InlineData("<color=red>ab</color>c", "abc", 3)]
    [InlineData("<color=#82fbda>a<b>b</b></color><size=20>c</size><br>d", "abc\nd", 5)]
    [InlineData("1 < 2 > 1 <what>", "1 < 2 > 1 <what>", 16)]
    [InlineData("<color=nothing>a</color>", "<color=nothing>a</color>", 24)]
    [InlineData("<size=-4>a", "<size=-4>a", 10)]
    public void Tags_are_not_text_and_what_is_no_tag_is(string text, string shown, int count)
    {
        var markup = new TextMarkup();
        markup.Read(text, Ten);
        Assert.Equal(shown, string.Concat(markup.Characters.Select(char.ConvertFromUtf32)));
        Assert.Equal(count, markup.Characters.Count);
        markup.Read(text, Ten with { Markup = false });
        Assert.Equal(text.Length, markup.Characters.Count);
    }

    [Fact]
    public void What_players_write_cannot_become_markup()
    {
        const string name = "<color=red>A&lt;😀</color>";
        var markup = new TextMarkup();
        markup.Read("<b>" + TextMarkup.Escape(name) + "</b>", Ten);
        Assert.Equal(name, string.Concat(markup.Characters.Select(char.ConvertFromUtf32)));
        Assert.Single(markup.SpanOf.Distinct());
    }

    [Fact]
    public void A_link_is_found_where_its_letters_stand()
    {
        layout.Set("go <a href=\"https://a.b/c\">here</a> or <link=home>home</link>", Ten with { Align = TextAlign.Right }, new(100, 12.4f));
        // 15 letters of 5, ending at 100.
        Assert.Equal("https://a.b/c", layout.LinkAt(new(100 - 60 + 1, 6)));
        Assert.Equal("home", layout.LinkAt(new(99, 6)));
        Assert.Null(layout.LinkAt(new(100 - 60 - 1, 6)));
        Assert.Null(layout.LinkAt(new(99, 40)));
    }

    [Fact]
    public void Text_that_does_not_fit_is_cut_ends_in_dots_or_shrinks()
    {
        const string text = "aaaa bbbb cccc dddd";
        layout.Set(text, Ten with { Overflow = TextOverflow.Cut }, new(25, 25));
        Assert.Equal((2, 10), (layout.LineCount, layout.CharacterCount));
        layout.Set(text, Ten with { Overflow = TextOverflow.Ellipsis }, new(25, 25));
        Assert.Equal((2, 10), (layout.LineCount, layout.CharacterCount));
        layout.Set(text, Ten with { Overflow = TextOverflow.Ellipsis, Wraps = false }, new(25, 25));
        Assert.Equal((1, 5, 25), (layout.LineCount, layout.CharacterCount, layout.Size.X));

        layout.Set(text, Ten with { MinSize = 2, Wraps = false }, new(47.5f, 25));
        Assert.Equal(0.5f, layout.Shrink, 0.01);
        Assert.InRange(layout.Size.X, 46, 47.5f);
        layout.Set(text, Ten with { MinSize = 8, Wraps = false }, new(47.5f, 25));
        Assert.Equal(0.8f, layout.Shrink, 0.01);
        layout.Set("aaaa", Ten with { MinSize = 8, Wraps = false }, new(47.5f, 25));
        Assert.Equal(1, layout.Shrink);
    }

    [Fact]
    public void The_caret_finds_its_way_back_to_every_letter()
    {
        layout.Set("ab苔光\ncd efgh", Ten, new(30, 100));
        for (int i = 0; i < layout.CharacterCount; i++) Assert.Equal(i, layout.CharacterAt(layout.CaretAt(i) + new Vector2(1, 1)));
        Assert.Equal(layout.CharacterCount, layout.CharacterAt(new(500, 0)));
    }

    [Fact]
    public void Shadow_outline_and_letters_are_drawn_in_that_order_and_letter_by_letter()
    {
        var graphics = new NoGraphics();
        var atlas = new GlyphAtlas(graphics, new PlainGlyphs(), 256);
        var list = new DrawList();
        list.Begin(new(100, 100));
        var paint = new TextPaint(Colour.White) { Outline = new(10, 0, 0), OutlineWidth = 1, Shadow = new(0, 20, 0), ShadowOffset = new(0, -2) };
        layout.Set("a <color=#000001>bc</color>", Ten, new(100, 100));
        layout.VisibleCharacters = 3;
        layout.Draw(list, atlas, Matrix3x2.Identity, paint);
        Assert.Equal([0xFF001400, 0xFF001400, 0xFF00000A, 0xFF00000A, 0xFFFFFFFF, 0xFF010000],
            Enumerable.Range(0, list.QuadCount).Select(i => list.Vertices[i * 4].Tint));
        Assert.Equal(4, atlas.GlyphCount);
        list.Begin(new(100, 100));
        layout.Draw(list, atlas, Matrix3x2.Identity, new(Colour.White) { Opacity = 0.5f });
        Assert.Equal(0x80808080, list.Vertices[0].Tint);
    }

    [Fact]
    public void A_text_that_stands_still_is_drawn_pixel_for_pixel()
    {
        var atlas = new GlyphAtlas(new NoGraphics(), new PlainGlyphs(), 256);
        var list = new DrawList();
        layout.Set("ab c", Ten, new(100, 100));
        for (int i = 0; i < 10; i++) Draw(i * 0.3f);
        Assert.False(IsOnPixels());
        for (int i = 0; i < 10; i++) Draw(3.3f);
        Assert.True(IsOnPixels());

        void Draw(float x)
        {
            list.Begin(new(200, 200));
            layout.Draw(list, atlas, Matrix3x2.CreateScale(1.37f) * Matrix3x2.CreateTranslation(x, 20.4f), new(Colour.White));
        }
        bool IsOnPixels() => list.Vertices.ToArray().All(corner => Vector2.Distance(corner.At, Vector2.Round(corner.At)) < 0.01f);
    }

    [Fact]
    public void Letters_lie_apart_on_their_page()
    {
        var atlas = new GlyphAtlas(new NoGraphics(), new PlainGlyphs(), pageSize: 64);
        var letters = "abcdefg苔光村".Select((letter, i) => atlas.Get(new(0, letter), 10 + i * 7 % 10, 0)).ToList();
        var overlaps = from a in letters
                       from b in letters
                       where a != b && a.Page == b.Page && a.UvMin.X < b.UvMax.X && b.UvMin.X < a.UvMax.X && a.UvMin.Y < b.UvMax.Y && b.UvMin.Y < a.UvMax.Y
                       select (a, b);
        Assert.Empty(overlaps);
        Assert.True(atlas.PageCount < letters.Count / 2);
    }

    [Fact]
    public void A_full_atlas_drops_its_oldest_page_but_never_what_this_frame_shows()
    {
        var graphics = new NoGraphics();
        var atlas = new GlyphAtlas(graphics, new PlainGlyphs(), pageSize: 64, pageLimit: 2);
        // Pages of 64 hold one character of 50 pixels each.
        atlas.BeginFrame();
        var first = atlas.Get(new(0, '中'), 50, 0);
        atlas.Get(new(0, '文'), 50, 0);
        atlas.Get(new(0, '字'), 50, 0);
        Assert.Equal(3, atlas.PageCount);
        atlas.BeginFrame();
        Assert.Equal(first, atlas.Get(new(0, '中'), 50, 0));
        var fresh = atlas.Get(new(0, '新'), 50, 0);
        Assert.Equal((3, 3), (atlas.PageCount, atlas.GlyphCount));
        Assert.NotSame(first.Page, fresh.Page);
        atlas.Clear();
        Assert.Empty(graphics.Textures);
        Assert.Contains(atlas.Get(new(0, '新'), 50, 0).Page!, graphics.Textures);
    }
}
