using static UserData;

public sealed class MailTests : PlayerTest
{
    [Fact]
    public void New_mail_lies_on_top_and_shows_until_it_is_dealt_with()
    {
        var mail = Player.DEmail;
        Player.Data.EmailInfos = [new() { ID = 1, Type = EmailType.Received, RewardNodes = [new() { ID = Coins, Value = 1 }] }];
        mail.DataLoad();
        Assert.False(mail.IsCanGet());

        mail.OnEmailReceive(null, new()
        {
            list = [new() { ID = 3, Time = 9, Type = 1 }, new() { ID = 4 }, new() { ID = 2, Time = 8, Type = 2 }],
        });
        Assert.Equal([3, 2, 1], Player.Data.EmailInfos.Select(info => info.ID));
        Assert.True(mail.IsCanGet());
        mail.EmailInfo(3).Type = EmailType.Readalready;
        Assert.False(mail.IsCanGet());
        mail.EmailInfo(3).RewardNodes = [new() { ID = Coins, Value = 1 }];
        Assert.True(mail.IsCanGet());
    }
}

public sealed class MailPlayTests
{
    const int Diamonds = 2000, Mug = 2104;

    [Fact]
    public async Task Letters_to_everybody_come_once_and_bring_their_gifts()
    {
        await using var ground = await Playground.Open(letters: $$"""
            [{ "ID": 1, "RewardNodes": [{ "ID": {{Mug}}, "Value": 10 }] }, { "ID": 2, "RewardNodes": [{ "ID": {{Diamonds}}, "Value": 50 }] }]
            """);
        var game = ground.Enter();
        var (player, mail) = (game.Player, game.Player.DEmail);
        int diamonds = player.DItem.ItemValue(Diamonds);
        Assert.Equal((2, true), (mail.EmailCount(), mail.IsCanGet()));

        int first = player.Data.EmailInfos[0].ID;
        game.Do(done => mail.ServerEmailState(first, EmailType.Received, done));
        Assert.Equal((EmailType.Received, diamonds + 50), (mail.EmailInfo(first).Type, player.DItem.ItemValue(Diamonds)));
        List<UserData.Item>? gifts = null;
        mail.ServerEmailGetAll(items => gifts = items);
        game.Until(() => gifts != null);
        Assert.Equal([Mug], gifts!.Select(item => item.ID));
        Assert.Equal((10, false), (player.DItem.ItemValue(Mug), mail.IsCanGet()));
        game.Do(mail.ServerEmaliClear);

        game = ground.Enter();
        Assert.Equal((0, 10), (game.Player.DEmail.EmailCount(), game.Player.DItem.ItemValue(Mug)));
        game.Close();
    }
}
