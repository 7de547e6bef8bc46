using Mosslight.Engine;

/// <summary>Tests what the people of a village say to those who come and go.</summary>
public sealed class SmallTalkTests : UITest
{
    const string Village = """
        <object>
          <object at="-3 0"><use template="Says" key="hamlet_1" when="first" task="1" then="hamlet_1_after" /></object>
          <object at="3 0"><use template="Says" key="hamlet_2" when="second" /></object>
        </object>
        """;

    /// <summary>All that can be read during one round of turns.</summary>
    string Round()
    {
        var read = new List<string>();
        for (float time = 0; time < 42; time += Clock.Step)
        {
            Driver.Step();
            foreach (var sign in SignPlacer.Instance.Signs)
                if (sign.IsSeen && sign.Object.GetInChildren<Text>()!.Content is var text && !read.Contains(text)) read.Add(text);
        }
        return string.Join(' ', read);
    }

    [Fact]
    public void People_say_all_they_know_before_they_repeat_themselves_and_wait_for_those_who_leave()
    {
        UseWrittenTemplates();
        Configure([]);
        GUserData.Instance.SetAppLanguage(SystemLanguage.English);
        GConfigData.Instance.DLanguage.Load("""
            {"Items":[{"Key":"hamlet_1","En":"soup?|rain?|cats?"},{"Key":"hamlet_1_after","En":"lamp?"},{"Key":"hamlet_2","En":"soup!|rain!|cats!"}]}
            """);
        var eye = new SceneObject("Eye");
        eye.Add<Camera>();
        Runtime.Clock.Random = new(2); // lets the first talk come first
        var village = Make(Village);
        Assert.Equal("soup? soup!", Round());
        Assert.Equal("rain? rain!", Round());
        eye.Position = new(100, 0);
        Assert.Equal("", Round() + Round());
        eye.Position = default;
        Assert.Equal("cats? cats!", Round());
        village.DestroyNow();
        Make(Village);
        GUserData.Instance.Data = new() { TaskMain = new() { ID = 2 } };
        GUserData.Instance.IsLoadData = true;
        Assert.Equal("lamp? soup!", Round());
        Assert.Equal("rain? rain!", Round());
    }
}
