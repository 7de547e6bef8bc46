using Mosslight.Engine;

/// <summary>The players who would like to join the guild, for those who may let them in.</summary>
public class GuildmenberApplyUI : GuildPanel
{
    [Bound] CellPool<UIGuildApplyItem> _items = null!;

    /// <summary>Shown when nobody would like to join.</summary>
    [Bound] SceneObject _guild_not_apply_tips = null!;
    [Bound] SceneObject _guild_one_click_refuse = null!, _guild_one_click_agree = null!;

    protected override void Started() => Listen(GEventKey.E_GUILD_UPDATE_MENBER_APPLY_INFO, () =>
    {
        if (IsOpen) Open();
    });

    public void Open() => Guild.GuildEnterReview(reply =>
    {
        if (!this.Alive()) return;
        var people = reply.list ?? [];
        if (!IsOpen) Appear();
        _items.Show(people, static (row, person) => row.Init(person));
        _guild_not_apply_tips.Active = people.Count == 0;
        _guild_one_click_refuse.Active = _guild_one_click_agree.Active = people.Count > 0;
    });

    void OneClickAgree() => Guild.GuildApplyOneKeyAgree(reply =>
        Answered(reply.result, reply.failureList is { Count: > 0 } ? "guild_people_full" : null));

    void OneClickRefuse() => Guild.GuildApplyOneKeyReject(reply => Answered(reply.result));

    /// <summary>Tells whether the answer to a request was accepted, and fetches the list anew: another officer may have been faster.</summary>
    /// <param name="tip">The key of the text that is shown if it was accepted.</param>
    public static void Answered(bool isDone, string? tip = null)
    {
        Post(GEventKey.E_GUILD_UPDATE_MENBER_APPLY_INFO);
        if (!isDone) PlayerTip.Show("guild_cancel_vice_president_fail");
        else if (tip != null) PlayerTip.Show(tip);
    }
}
