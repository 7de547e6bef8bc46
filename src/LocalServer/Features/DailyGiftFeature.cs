using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The gifts that every player gets once a day, such as tickets and the tavern's mugs, and revivals by advert.</summary>
sealed class DailyGiftFeature : Feature
{
    [Answers(Action.WorldDailyRewardsGet)]
    static Response.WorldDailyRewardsGet Get(Call call)
    {
        var today = call.Player.Today<DailyGifts>();
        if (today.IsTaken) return new Response.WorldDailyRewardsGet { result = false };
        today.IsTaken = true;
        var parameter = call.Tables.Parameter;
        return new Response.WorldDailyRewardsGet
        {
            result = true,
            list = call.Ledger.Give(parameter.ItemDaily.Concat(parameter.GoddessDaily)
                .Concat(parameter.AbyssDaily).Items()).Lines(),
        };
    }

    [Answers(Action.WorldResurrectionByAds)]
    static Response.WorldResurrectionByAds Revive(Call call)
    {
        if (RevivalsLeft(call) == 0) throw new GameRefusal("not_enough_times");
        call.Player.Today<DailyGifts>().Revivals++;
        return new Response.WorldResurrectionByAds { result = true, ResurrectionAdsCount = RevivalsLeft(call) };
    }

    public override void Fill(Response.GameDataGet data, Call call) => data.ResurrectionAdsCount = RevivalsLeft(call);

    static int RevivalsLeft(Call call) =>
        Math.Max(0, call.Tables.Parameter.DadilyAdvertisementRevive - call.Player.Today<DailyGifts>().Revivals);
}

sealed class DailyGifts : PeriodRecord
{
    public bool IsTaken;
    public int Revivals;
}
