using System.Numerics;
using Mosslight.Engine;

/// <summary>Tests that signs over buildings stay on the screen, and off one another, buttons and fighters.</summary>
public sealed class SignTests(MainSceneGame.Veteran veteran) : IClassFixture<MainSceneGame.Veteran>
{
    static readonly Rect view = new(-5, -9, 10, 18);

    /// <summary>How far a sign is moved that is 4 wide and 1 high, with its lower left corner at x and y. The middle 2 x 2 are occupied.</summary>
    [Theory]
    [InlineData(-2, 4, 0, 0)]        // nothing is in the way
    [InlineData(3, 4, -2, 0)]        // over the right edge
    [InlineData(-2, 8.5f, 0, -0.5f)] // over the upper one
    [InlineData(-2, 0.5f, 0, 0.58f)] // on the occupied part: up, the shorter way
    [InlineData(0.5f, -0.5f, 0.5f, 0)] // just beside it
    [InlineData(8, 4, float.NaN, 0)] // too far outside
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
        buildings.RemoveAll(building => building.Position.Y > 30 || building.Position.X < -30); // one region is enough
        foreach (var building in buildings)
        {
            team.Roles[0].SetPosition(building.RoleMovePosition);
            game.Driver.Find("Heroes/Eye")!.WorldPosition = building.RoleMovePosition;
            game.Driver.Step(60);
            var signs = SignPlacer.Instance.Signs.Where(sign => sign.IsSeen).Select(sign => sign.Bounds).ToList();
            seen += signs.Count;
            if (signs.Exists(static sign => sign.Width < 1)) wrong.Add($"{building.Object.Name}: takes no room");
            var view = game.Driver.Runtime.Service<Cameras>().Main!.View;
            var picture = view.Bounds;
            Rect[] buttons = [.. new[] { "Lower/Return", "Lower/Archers", "Side/Privilege", "Offers/Times", "SF/Menu", "SF/Rest", "SF/TaskMain", "Features/Hero" }.Select(name => Place(game.Driver.Find(name)!, view))];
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

    [Fact]
    public void Signs_stay_off_buttons_while_the_team_walks_and_off_heroes_who_fight()
    {
        const int wobble = 1009;
        var game = veteran.Game;
        var team = RoleManager.Instance;
        var wrong = new SortedSet<string>();
        int seen = 0, fights = 0;
        foreach (var (from, to) in new (Vector2, Vector2)[] { (new(8, 11), new(12, 8)), (new(14, 11), new(18, 8)), (new(18, 9), new(14, 12)), (new(10, 11), new(14, 8)) })
        {
            bool isThere = false;
            team.TransmitHeros(from, () => isThere = true, isHealed: false);
            Assert.True(game.Comes(() => isThere));
            MonsterManager.Instance.CreateMonster(wobble, from + Vector2.UnitX, team.Object);
            for (int frame = 0; frame < 500; frame++)
            {
                if (frame == 300) ZREvents.Instance.PostEvent(GEventKey.E_HERO_MOVE_TARGET, to);
                game.Driver.Step();
                var view = game.Driver.Runtime.Service<Cameras>().Main!.View;
                var fighters = team.Roles.FindAll(role => role.RoleState == RoleCon.State.ATTACK);
                fights += fighters.Count;
                foreach (var sign in SignPlacer.Instance.Signs)
                {
                    if (sign.Object.Get<Group>()!.Opacity < 1) continue; // on its way out
                    seen++;
                    foreach (string button in new[] { "SF/Menu", "Side/Pass", "Side/Privilege", "Offers/Benefits", "Offers/GiftPack" })
                        if (Meet(sign.Bounds, Place(game.Driver.Find(button)!, view))) wrong.Add($"{from}: under {button}");
                    if (fighters.Exists(role => sign.Bounds.Contains(role.WorldPosition + new Vector2(0, 0.8f)))) wrong.Add($"{from}: over a fighter");
                }
            }
        }
        Assert.Empty(wrong);
        Assert.True(seen > 0 && fights > 0, $"{seen} signs, {fights} fighters");
    }

    [Fact]
    public void A_sign_stays_under_the_pointer_when_a_hero_steps_behind_it()
    {
        var game = veteran.Game;
        bool isThere = false;
        RoleManager.Instance.TransmitHeros(new(14, 11), () => isThere = true, isHealed: false);
        Assert.True(game.Comes(() => isThere));
        game.Driver.Step(120);
        var sign = SignPlacer.Instance.Signs.First(static sign => sign.IsSeen);
        var place = sign.Bounds;
        for (int frame = 0; frame < 60; frame++)
        {
            RoleManager.Instance.Roles[^1].SetPosition(place.Centre - new Vector2(0, 0.8f));
            game.Driver.Step();
            Assert.True(sign.IsSeen && Vector2.Distance(sign.Bounds.Centre, place.Centre) < 0.01f);
        }
    }

    /// <summary>The heroes leave a building because they have seen a tree, or because the player steers them away, or they are hidden.</summary>
    [Theory]
    [InlineData(false, false, 5.5f, true)]
    [InlineData(false, false, 6.5f, false)]
    [InlineData(true, false, 0.5f, false)]
    [InlineData(false, true, 0.5f, false)]
    public void A_sign_waits_for_the_hand_when_the_heroes_have_left_by_themselves(bool isSteered, bool isHidden, float seconds, bool isSeen)
    {
        var (game, team) = (veteran.Game, RoleManager.Instance);
        bool isThere = false;
        team.TransmitHeros(new(14, 11), () => isThere = true, isHealed: false);
        Assert.True(game.Comes(() => isThere));
        game.Driver.Step(120);
        var sign = SignPlacer.Instance.Signs.First(static sign => sign.IsSeen);
        team.PauseHeros(); // or they would come back
        team.UpdateOperation(isSteered);
        if (isHidden) team.SetLeaderShow(false);
        else foreach (var role in team.Roles) role.SetPosition(new(14, 24));
        game.Driver.Step((int)(seconds / Clock.Step));
        Assert.Equal(isSeen, sign.Object.ActiveInTree);
        ZREvents.Instance.PostEvent(ZRJoyStick.M_JOY_BEGIN);
        Assert.False(sign.Object.ActiveInTree); // whoever takes the stick again wants no button
        team.SetLeaderShow(true);
        team.UpdateOperation(false);
        team.ResumeHeros();
    }

    [Fact]
    public void Signs_stay_off_the_head_of_a_boss_who_fights()
    {
        const int dragon = 20810; // higher than the heroes around him
        var game = veteran.Game;
        bool isThere = false;
        RoleManager.Instance.TransmitHeros(new(14, 11), () => isThere = true, isHealed: false);
        Assert.True(game.Comes(() => isThere));
        game.Driver.Step(120);
        var sign = SignPlacer.Instance.Signs.First(sign => sign.IsSeen).Bounds.Centre;
        MonsterCon foe = null!;
        MonsterManager.Instance.CreateMonster(dragon, sign, RoleManager.Instance.Object, monster => foe = monster);
        Assert.True(game.Comes(() => foe != null));
        foe.IsCanMove = false;
        foe.MoveCon.SetPosition(sign - foe.HeadTopOffset);
        foe.UI.InitHP(int.MaxValue, isBoss: true);
        Assert.True(IsCovered());
        game.Driver.Step(120);
        Assert.False(IsCovered());
        foe.Object.Destroy();

        bool IsCovered() => SignPlacer.Instance.Signs.Any(sign => sign.IsSeen && sign.Bounds.Contains(foe.WorldPosition + foe.HeadTopOffset));
    }

    [Fact]
    public void Only_those_outside_the_fog_are_heard()
    {
        _ = veteran.Game;
        var all = SceneContents.Of(Runtime.Current.Scenes.Active);
        var covered = all.Voices.ToLookup(voice => all.Fogs.Exists(fog => fog.Object.Active && fog.Covers(voice.Parent!.WorldPosition)));
        Assert.NotEmpty(covered[true]);
        Assert.NotEmpty(covered[false]);
        Assert.All(covered[true], voice => Assert.False(voice.Active));
        Assert.All(covered[false], voice => Assert.True(voice.Active));
    }

    [Fact]
    public void No_offer_follows_a_circle_beside_which_somebody_speaks()
    {
        _ = veteran.Game;
        var all = SceneContents.Of(Runtime.Current.Scenes.Active);
        var circles = GConfigData.Instance.DGiftPackPush.DicData.Values.Where(static pack => pack.Type == GiftPackPushType.UnlockFog)
            .Select(pack => all.Buildings.OfType<BuildingMagicCircle>().Single(circle => circle.ID == pack.Value)).ToList();
        Assert.NotEmpty(circles);
        Assert.All(circles, circle => Assert.DoesNotContain(all.Voices, voice => view.Contains(voice.WorldPosition - circle.Object.WorldPosition)));
    }

    [Fact]
    public void Whoever_speaks_at_the_lower_edge_leaves_the_way_back_free()
    {
        var driver = veteran.Game.Driver;
        var speaker = new SceneObject("");
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID_CUSTOM, new Vector3(RoleManager.Instance.TeamPosition + new Vector2(0, 9), 150));
        driver.Step(60);
        var picture = driver.Runtime.Service<Cameras>().Main!.View.Bounds;
        speaker.WorldPosition = new(picture.Centre.X, picture.Min.Y + 0.6f);
        int dialog = GConfigData.Instance.DMainStory.DicDataBlessTree.Values.Where(row => (MainStory)row.ActionType == MainStory.Dialog).Select(row => int.Parse(row.Param[1])).First();
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, new DialogSceneUI.DialogScene(dialog, [speaker]));
        driver.Step(10);
        Assert.NotNull(driver.Find("DialogSceneUI/Bubble"));
        Assert.True(driver.IsInReach("GuideWay/Back"));
        driver.Tap("GuideWay/Back");
        driver.Step(120);
        Assert.Null(driver.Find("GuideWay/Back"));
    }

    [Fact]
    public void Heroes_speak_in_the_village_where_they_are_seen_and_cover_no_panel()
    {
        var (driver, team) = (veteran.Game.Driver, RoleManager.Instance);
        var stories = new List<MainStory_FirstPay>();
        foreach (var root in driver.Runtime.Scenes.Active.Roots) root.GetAll(stories, inactive: true);
        SceneObject[] speakers = [];
        ZREvents.Instance.AddAction(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, dialog => speakers = ((DialogSceneUI.DialogScene)dialog!)._tra_arr);
        var strollers = team.AliveRoles.FindAll(static role => !role.IsLeader);
        team.TransmitHeros(new(0, -2), null, isHealed: false);
        Assert.True(driver.Until(() => team.IsInVillage && !team.IsTravelling));
        driver.Step(120); // the camera arrives, too

        foreach (var (aside, above, isSeen) in new[] { (0f, 8f, false), (5, 0, false), (3, -3, true) })
        {
            var picture = driver.Runtime.Service<Cameras>().Main!.View.Centre;
            foreach (var stroller in strollers) stroller.Object.WorldPosition = picture + new Vector2(aside, above);
            stories[0].Object.Active = true;
            stories[0].GoTo(1);
            Assert.Equal(isSeen, speakers.Any(speaker => strollers.Exists(stroller => stroller.Object == speaker)));
        }
        stories[0].Object.Active = false; // or its next step would open a window in another test
        Assert.True(driver.Until(static () => !Speech.IsHeard, 60));
    }

    /// <summary>Where a part of the screen lies over the world.</summary>
    static Rect Place(SceneObject part, CameraView view) =>
        Rect.Between(view.ToWorld(part.ToWorld(part.Rect!.Local.Min)), view.ToWorld(part.ToWorld(part.Rect.Local.Max)));

    static bool Meet(Rect a, Rect b) => a.Min.X < b.Max.X && a.Max.X > b.Min.X && a.Min.Y < b.Max.Y && a.Max.Y > b.Min.Y;
}
