using System.Numerics;
using Mosslight.Engine;

public sealed class NamePlatesTests : UITest
{
    [Fact]
    public void In_a_full_hall_no_name_lies_over_another_and_the_own_one_stays()
    {
        UseWrittenTemplates();
        var names = new SceneObject("Names").Add<NamePlates>();
        var template = Runtime.Templates.Get("GuildHallField").Copy().FindDeep("Name")!;
        var random = new Random(7);
        var plates = new List<NamePlate>();
        for (int i = 0; i < 100; i++)
        {
            var plate = template.Copy();
            plate.Position = new Vector2(random.NextSingle() * 14, random.NextSingle() * 14);
            plate.Active = true;
            plates.Add(plate.Get<NamePlate>()!);
            plates[i].Show($"Member {i}");
            names.Add(plates[i]);
        }
        plates[50].Object.Position = new Vector2(100, 100); // alone

        Driver.Step(40);

        var shown = plates.FindAll(static plate => plate.Get<Group>()!.Opacity > 0);
        Assert.All(shown, plate => Assert.DoesNotContain(shown, other => other != plate && plate.Meets(other)));
        Assert.Contains(plates[0], shown);
        Assert.Contains(plates[50], shown);
        Assert.InRange(shown.Count, 20, 99);
    }
}
