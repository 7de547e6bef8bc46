using Mosslight.Engine;

public sealed class WalkSpeedTests : BattleTest
{
    /// <param name="own">The actor's own speed, in world units a second.</param>
    /// <param name="attribute">The factor of its attributes, such as a buff that slows it.</param>
    /// <param name="hurry">The factor by which it runs to catch up.</param>
    [Theory]
    [InlineData(2, 1, 1, 2)]
    [InlineData(3, 0.5f, 1, 1.5f)]
    [InlineData(2, 1.5f, 2, 6)]
    public void Actors_walk_as_fast_as_their_speed_and_all_its_factors_say(float own, float attribute, float hurry, float speed)
    {
        new SceneObject("ground").Add<NavArea>().Size = new(80, 80);
        var driver = new Driver(Host);
        driver.Step(30);
        var walker = Add(-30).MoveCon;
        walker.UpdateSpeed(own);
        walker.UpdateSpeedScale(attribute);
        walker.UpdateSpeedBackScale(hurry);
        walker.UpdateTarget(new(30, 0));
        driver.Step(60);
        Assert.Equal(speed, walker.Velocity.Length(), 0.05f);
        walker.CheckBackSpeed(team: new(25, 0), target: new(30, 0)); // the others are far ahead
        driver.Step(30);
        Assert.True(walker.Velocity.Length() > own * attribute * 1.1f);
    }
}
