using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests.Animation;

public class SkeletonPoseTests
{
    static Vector2 Hand(SkeletonPlayer player)
    {
        var place = player.BonePlace(player.Data.FindBone("weapon")).Translation;
        return new(MathF.Round(place.X, 2), MathF.Round(place.Y, 2));
    }

    [Fact]
    public void Keys_add_to_the_rest_place_and_turn_with_the_parent()
    {
        var player = TestRig.Player();
        Assert.Equal(new(10, 20), Hand(player)); // the arm hangs from the shoulder at 40
        player.Play("swing", loop: false, start: 1);
        Assert.Equal(new(-2, 40), Hand(player)); // clockwise in the drawing: a quarter turn lifts it to the left
        player.Play("swing", loop: false, start: 0.5f);
        float half = MathF.Sqrt(200);
        Assert.Equal(new(MathF.Round(12 - half, 2), MathF.Round(40 - half, 2)), Hand(player));
    }

    [Fact]
    public void Cleared_tracks_keep_the_pose()
    {
        var player = TestRig.Player();
        player.Play("swing", loop: false, start: 1);
        Hand(player);
        player.Clear();
        Assert.Equal(new(-2, 40), Hand(player));
    }

    [Fact]
    public void A_higher_track_has_the_last_word_on_what_it_moves_only()
    {
        var player = TestRig.Player();
        player.Play("swing", loop: false, start: 1);
        player.Play("wave", loop: false, track: 1);
        var place = player.BonePlace(player.Data.FindBone("weapon"));
        Assert.Equal(new(-7, 40), Hand(player));
        Assert.Equal(-135, MathF.Atan2(place.M12, place.M11) * 180 / MathF.PI, 0.01f);
        Assert.Equal(2, new Vector2(place.M11, place.M12).Length(), 0.01f);
        Assert.Equal(3, new Vector2(place.M21, place.M22).Length(), 0.01f);
    }

    [Theory]
    [InlineData(0.2f, "arm/arm arm/sword")]
    [InlineData(0.6f, "arm/arm arm/spark")]
    [InlineData(0.85f, "arm/arm")]
    [InlineData(0.95f, "arm/arm arm/sword")]
    public void Clips_exchange_and_hide_parts(float time, string shown)
    {
        var parts = new TestRig.Parts();
        var player = TestRig.Player(parts: parts);
        player.Play("swing", loop: false, start: time);
        Assert.Equal(shown, Drawn(player, parts));
    }

    [Fact]
    public void A_recipe_changes_parts_grip_and_the_names_of_clips()
    {
        var recipe = PuppetRecipe.ReadAll("""
            {"hero_1": {"rig": "arm", "parts": {"weapon": "other/axe", "arm": null}, "grip": 10,
              "animations": {"attack": "swing"}, "clips": ["attack", "idle"]}}
            """, "heroes.json")["hero_1"];
        var parts = new TestRig.Parts();
        var player = TestRig.Player(recipe, parts);
        Assert.Equal(["attack", "idle", "swing", "walk", "wave"], player.Data.Clips.Select(clip => clip.Name));
        player.Play("attack", loop: false);
        Assert.Equal("attack", player.Current()!.Name);
        Assert.Equal("other/axe", Drawn(player, parts));
        var weapon = player.BonePlace(player.Data.FindBone("weapon"));
        Assert.Equal(-10, MathF.Atan2(weapon.M12, weapon.M11) * 180 / MathF.PI, 0.01f);
    }

    [Fact]
    public void Alpha_of_all_slots_fades_the_tint()
    {
        var player = TestRig.Player();
        player.Play("swing", loop: false, start: 1);
        var list = Draw(player);
        Assert.Equal(0x80404040u, list.Vertices[0].Tint); // half of half, premultiplied
    }

    static DrawList Draw(SkeletonPlayer player)
    {
        var list = new DrawList();
        list.Begin(new(400, 400));
        player.Draw(list, Matrix3x2.CreateTranslation(200, 200), new(128, 128, 128));
        return list;
    }

    static string Drawn(SkeletonPlayer player, TestRig.Parts parts)
    {
        var batch = Draw(player).Batches[0];
        return string.Join(' ', new[] { batch.Page0, batch.Page1 }.OfType<Texture>().Select(page => parts.Names[page]));
    }
}
