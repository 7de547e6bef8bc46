using System.Numerics;
using Mosslight.Engine;

/// <summary>What stands over buildings can be read wherever the team stands.</summary>
public sealed class SignTests(MainSceneGame.Veteran veteran) : IClassFixture<MainSceneGame.Veteran>
{
    static readonly Rect view = new(-5, -9, 10, 18);

    /// <summary>A sign of 4 x 1 with its lower left corner at a place; something of 2 x 2 is taken in the middle.</summary>
    [Theory]
    [InlineData(-2, 4, 0, 0)]           // nothing is in the way
    [InlineData(3, 4, -2, 0)]           // over the right edge
    [InlineData(-2, 8.5f, 0, -0.5f)]    // over the upper one
    [InlineData(-2, 0.5f, 0, 0.58f)]    // on what is taken: up, the shorter way
    [InlineData(0.5f, -0.5f, 0.5f, 0)]   // just beside it
    [InlineData(8, 4, float.NaN, 0)]    // too far outside
    public void A_sign_goes_no_further_than_it_has_to(float x, float y, float right, float up)
    {
        var shift = FreeRoom.Shift(new(x, y, 4, 1), view, [new(-1, -1, 2, 2)], Vector2.Zero, reach: 2.5f);
        if (float.IsNaN(right)) Assert.Null(shift);
        else Assert.Equal(new Vector2(right, up), shift!.Value, (a, b) => Vector2.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void At_every_building_the_signs_lie_neither_on_one_another_nor_under_buttons_nor_over_the_edge()
    {
        var game = veteran.Game;
        var team = RoleManager.Instance;
        var buildings = new List<BuildingCon>();
        foreach (var root in Runtime.Current.Scenes.Active.Roots) root.GetAll(buildings);
        var wrong = new List<string>();
        int seen = 0;
        buildings.RemoveAll(building => building.Position.Y > 30 || building.Position.X < -30);       // one region is enough
        foreach (var building in buildings)
        {
            team.Roles[0].SetPosition(building.RoleMovePosition);
            game.Driver.Find("Eye")!.WorldPosition = building.RoleMovePosition;
            game.Driver.Step(60);
            var signs = SignPlacer.Instance.Signs.Where(sign => sign.IsSeen).Select(sign => sign.Bounds).ToList();
            seen += signs.Count;
            var view = game.Driver.Runtime.Service<Cameras>().Main!.View;
            var picture = view.Bounds;
            Rect[] buttons = [.. new[] { "Lower/Return", "Lower/Archers", "Side/Privilege", "SF/Menu", "SF/Rest", "SF/TaskMain", "Features/Hero" }.Select(name => Place(game.Driver.Find(name)!, view))];
            for (int i = 0; i < signs.Count; i++)
            {
                if (!picture.Contains(signs[i].Min) || !picture.Contains(signs[i].Max)) wrong.Add($"{building.Object.Name}: over the edge");
                if (Array.Exists(buttons, button => Meet(signs[i], button))) wrong.Add($"{building.Object.Name}: under a button");
                if (signs.Skip(i + 1).Any(other => Meet(signs[i], other))) wrong.Add($"{building.Object.Name}: on one another");
            }
        }
        Assert.Empty(wrong);
        Assert.True(seen > buildings.Count / 2, $"{seen} of {buildings.Count}");
    }

    /// <summary>Where a part of the screen lies over the world.</summary>
    static Rect Place(SceneObject part, CameraView view) =>
        Rect.Between(view.ToWorld(part.ToWorld(part.Rect!.Local.Min)), view.ToWorld(part.ToWorld(part.Rect.Local.Max)));

    static bool Meet(Rect a, Rect b) => a.Min.X < b.Max.X && a.Max.X > b.Min.X && a.Min.Y < b.Max.Y && a.Max.Y > b.Min.Y;
}
