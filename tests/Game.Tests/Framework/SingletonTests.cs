using Mosslight.Engine;

public class SingletonTests : GameWorld
{
    public class Service : ZRSingletonMono<Service>;
    public class Placed : ZRSingletonMono<Placed>;
    public class Part : ZRSingletonInScene<Part>;

    [Fact]
    public void Service_is_made_once_and_outlives_its_scene_but_not_its_own_end()
    {
        var service = Service.Instance;
        Assert.Equal("SingletonTests+Service", service.Object.Name);
        Runtime.Scenes.Unload(Runtime.Scenes.Active);
        Assert.Same(service, Service.Instance);
        service.Object.DestroyNow();
        Assert.Null(Service.Instance);
    }

    [Fact]
    public void Service_placed_in_a_scene_is_found_and_ends_with_it()
    {
        var placed = Make<Placed>();
        Make<Placed>();
        Assert.Same(placed, Placed.Instance);
        Runtime.Scenes.Unload(Runtime.Scenes.Active);
        Assert.Null(Placed.Instance);
    }

    [Fact]
    public void Second_part_of_a_scene_removes_itself()
    {
        Assert.False(Part.IsInitialized);
        var first = Make<Part>();
        var second = Make<Part>();
        Runtime.StepOnce();
        Assert.True(second.IsDestroyed);
        Assert.Same(first, Part.Instance);
        first.Object.DestroyNow();
        Assert.Null(Part.Instance);
    }
}
