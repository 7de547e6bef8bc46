public sealed class ServerListTests : PlayerTest
{
    [Theory]
    [InlineData(0, "")]
    [InlineData(10, "1-10")]
    [InlineData(23, "1-10 11-20 21-23")]
    public void Servers_stand_in_tens(int count, string titles)
    {
        var servers = Enumerable.Range(1, count).Select(id => new Response.ServerInfo { id = id });
        var reply = new Response.ApiServerListGet { list = [.. servers] };
        Assert.Equal(titles, string.Join(' ', GUserDataServer.Group(reply).Select(group => group.ServerName)));
    }

    [Fact]
    public void Named_groups_come_first_and_skip_servers_that_are_gone()
    {
        var groups = GUserDataServer.Group(new()
        {
            list = [new() { id = 1 }, new() { id = 2 }],
            groupList = [new() { key = "new", list = [2, 9] }],
        });
        Assert.Equal(["new", "1-2"], groups.Select(group => group.ServerName));
        Assert.Same(groups[1].ServerList[1], Assert.Single(groups[0].ServerList));
    }
}
