using System.Diagnostics.CodeAnalysis;

/// <summary>The trial of the hero sale: as much damage as possible in a set time.</summary>
public class GUserDataActivityHeroSellTrial(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, Response.ActivityHeroTrialConfigListData> _activity_trial_config_data = [];

    /// <summary>The player's best and the leaders, as they were when the trial was last looked at.</summary>
    public Response.ActivityHeroTrialEnterDataGet? HeroTrialEnterData { get; private set; }

    /// <summary>The damage dealt so far in the current trial.</summary>
    public long CurrentDamage { get; set; }

    public override void DataClear()
    {
        _activity_trial_config_data.Clear();
        HeroTrialEnterData = null;
        CurrentDamage = 0;
    }

    public void ActivityHeroTrialConfigListData(Action<Response.ActivityHeroTrialConfigListGet>? callback) =>
        Ask<Response.ActivityHeroTrialConfigListGet>(ServerActivityHeroTrial.Instance.ActivityHeroTrialConfigListGet, reply =>
        {
            TakeConfigs(reply.list ?? []);
            callback?.Invoke(reply);
        }, isOverlayFirst: true);

    public void TakeConfigs(List<Response.ActivityHeroTrialConfigListData> configs)
    {
        _activity_trial_config_data.Clear();
        foreach (var config in configs)
        {
            // One whom only newer tables know would keep the others away.
            config.heroes?.RemoveAll(static hero => !GConfigData.Instance.DHero.DicData.ContainsKey(hero.id));
            _activity_trial_config_data[config.id] = config;
        }
    }

    public void ActivityHeroTrialEnterDataGet(int id, Action<Response.ActivityHeroTrialEnterDataGet>? callback) =>
        Ask<Response.ActivityHeroTrialEnterDataGet>(
            (ok, error) => ServerActivityHeroTrial.Instance.ActivityHeroTrialEnterDataGet(id, ok, error), reply =>
            {
                HeroTrialEnterData = reply;
                callback?.Invoke(reply);
            }, isOverlayFirst: true);

    public void ActivityHeroTrialRankListGet(int id, Action<Response.ActivityHeroTrialRankListGet>? callback) =>
        Ask<Response.ActivityHeroTrialRankListGet>(
            (ok, error) => ServerActivityHeroTrial.Instance.ActivityHeroTrialRankListGet(id, ok, error),
            reply => callback?.Invoke(reply), isOverlayFirst: true);

    public void ActivityHeroTrialChallengeStart(
        int id, Action<Response.ActivityHeroTrialChallengeStart>? callback, System.Action? fail = null) =>
        Spend<Response.ActivityHeroTrialChallengeStart>(
            (ok, error) => ServerActivityHeroTrial.Instance.ActivityHeroTrialChallengeStart(id, ok, error),
            reply => Root.BeginFight(null, () => callback?.Invoke(reply)), isOverlayFirst: true, failed: fail);

    /// <summary>Reports the damage of a finished trial. The caller books the rewards.</summary>
    /// <param name="fail">Called when the report has failed, or when the player has stopped waiting for the answer.</param>
    public void ActivityHeroTrialChallengeCompleted(
        int id, long damage, Action<Response.ActivityHeroTrialChallengeCompleted>? callback, System.Action? fail = null) =>
        Conclude<Response.ActivityHeroTrialChallengeCompleted>(
            (ok, error) => ServerActivityHeroTrial.Instance.ActivityHeroTrialChallengeCompleted(id, damage, ok, error),
            reply => callback?.Invoke(reply), fail);

    /// <summary>Remembers the damage of the trial that has ended if it is the player's best, and tells whether it is.</summary>
    public bool TakeBest()
    {
        HeroTrialEnterData ??= new();
        if (CurrentDamage <= HeroTrialEnterData.myDamage) return false;
        HeroTrialEnterData.myDamage = (int)Math.Min(int.MaxValue, CurrentDamage);
        return true;
    }

    public bool TryGetConfigInfo(int id, [NotNullWhen(true)] out Response.ActivityHeroTrialConfigListData? config) =>
        _activity_trial_config_data.TryGetValue(id, out config);

    public bool TrailOpen(int id, [NotNullWhen(true)] out Response.ActivityHeroTrialConfigListData? config) =>
        TryGetConfigInfo(id, out config) && GUserDataActivity.IsAcitvityActive(config.openAt, config.closeAt);
}
