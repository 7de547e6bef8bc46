using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Help that lasts for a time: potions, auto-fight and the archer tower.</summary>
sealed class BuffFeature : Feature
{
    [Answers(Action.BuffUsePotion)]
    static void Drink(Call call, Request.BuffUsePotion request)
    {
        var potion = call.Tables.Find<DataPotionItem>(row => row.ID == request.id) ?? throw new GameRefusal("data_error");
        var working = Working(call);
        if (!working.Exists(buff => buff.Group == potion.Group) && working.Count >= call.Tables.Parameter.MaxExistPotionNum)
            throw new GameRefusal("potion_use_limit");
        // The client takes the potion from its own bag and reports nothing.
        call.Ledger.Pay(potion.ID, 1);
        var potions = call.Player.Get<Buffs>().Potions;
        potions.RemoveAll(buff => buff.Group == potion.Group);
        potions.Add(new Response.PotionBuff
        {
            ID = potion.ID,
            Group = potion.Group,
            Deadline = call.Clock.Seconds + potion.Time,
        });
    }

    [Answers(Action.BuffAutoFight)]
    static Response.BuffAutoFight FightByItself(Call call)
    {
        var buffs = call.Player.Get<Buffs>();
        buffs.AutoFightUntil = Math.Max(buffs.AutoFightUntil, call.Clock.Seconds) + call.Tables.Parameter.AutoFightDuration;
        return new Response.BuffAutoFight { AutoFightDeadline = buffs.AutoFightUntil };
    }

    [Answers(Action.GuardTowerTimeGet)]
    static Response.GuardTowerTimeGet TowerTime(Call call) => new() { ArcherTowerRemindTime = TowerLeft(call) };

    [Answers(Action.GuardTowerTimeUpdate)]
    static Response.GuardTowerTimeUpdate UseTower(Call call, Request.GuardTowerTimeUpdate request)
    {
        var buffs = call.Player.Get<Buffs>();
        int stay = call.Tables.Parameter.ArcherTowerTime;
        buffs.TowerUsed = stay - TowerLeft(call) + Math.Clamp(request.time, 0, stay);
        buffs.TowerUsedAt.Restart(call.Clock.Seconds);
        return new Response.GuardTowerTimeUpdate { result = true, ArcherTowerRemindTime = TowerLeft(call) };
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        data.PotionBuffs = Working(call);
        data.AutoFightDeadline = (int)call.Player.Get<Buffs>().AutoFightUntil;
        data.GuardTowerRemindTime = TowerLeft(call);
    }

    static List<Response.PotionBuff> Working(Call call) =>
        call.Player.Get<Buffs>().Potions.FindAll(buff => buff.Deadline > call.Clock.Seconds);

    // The seconds that the team can still stay on the archer tower. After a rest the whole time is there again.
    static int TowerLeft(Call call)
    {
        var buffs = call.Player.Get<Buffs>();
        var (stay, rest) = (call.Tables.Parameter.ArcherTowerTime, call.Tables.Parameter.ArcherTowerCD);
        return call.Clock.Since(buffs.TowerUsedAt) >= rest ? stay : Math.Max(0, stay - buffs.TowerUsed);
    }
}

sealed class Buffs
{
    /// <summary>The last potion drunk of each group, also when it has stopped working.</summary>
    public List<Response.PotionBuff> Potions = [];
    public long AutoFightUntil;
    public int TowerUsed;
    public Moment TowerUsedAt = new();
}
