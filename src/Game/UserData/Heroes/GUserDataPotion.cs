/// <summary>The potions whose effect on the heroes has not worn off yet, at most one from each group.</summary>
public class GUserDataPotion(GUserData root) : GUserDataBase(root)
{
    const float Endless = -1;

    readonly Dictionary<int, PotionBuffEntity> _dict_group_buff = new(5);
    readonly List<int> _list_end_buff = new(5);

    static GConfigData Config => GConfigData.Instance;

    /// <summary>The potions that have an effect at the moment, by group.</summary>
    public IReadOnlyDictionary<int, PotionBuffEntity> CurrentPotionBuff => _dict_group_buff;

    /// <summary>Whether as many potions are working as can at a time. A new one can then only replace one of its group.</summary>
    public bool IsFullCount => _dict_group_buff.Count >= Config.DParameter.Data.MaxExistPotionNum;

    public override void DataLoad()
    {
        DataClear();
        int now = ZRTool.UTCTimeSecondInt();
        foreach (var stored in Data.PotionBuffs)
        {
            var potion = Config.DPotion.Info(stored.id);
            float left = potion.Time == Endless ? Endless : Math.Max(0, stored.deadline - now);
            _dict_group_buff[potion.Group] = new(potion, Config.DBuff.Info(potion.BuffID), left);
        }
    }

    public override void DataClear()
    {
        _dict_group_buff.Clear();
        _list_end_buff.Clear();
    }

    /// <summary>Shortens all potions by the time for which the computer slept. Those that have worn off end with the next second.</summary>
    public override void Slept(int seconds)
    {
        foreach (var potion in _dict_group_buff.Values)
            if (potion.Timer != Endless) potion.Timer = Math.Max(potion.Timer - seconds, 0);
    }

    public override void UpdateSecond()
    {
        if (_dict_group_buff.Count == 0 || !IsTimeCounted) return;
        foreach (var (group, potion) in _dict_group_buff)
        {
            if (potion.Timer == Endless) continue;
            potion.Timer = Math.Max(potion.Timer - 1, 0);
            if (potion.Timer <= 0) _list_end_buff.Add(group);
        }
        foreach (int group in _list_end_buff)
        {
            Post(GEventKey.E_POTION_BUFF_REMOVE, group); // before the removal: listeners look the potion up to take its effects off the heroes
            _dict_group_buff.Remove(group);
        }
        _list_end_buff.Clear();
    }

    /// <summary>Drinks a potion. The caller takes it out of the bag.</summary>
    /// <param name="_action_finish">Called with the effects on the heroes of the potion that this one replaces.</param>
    public void UsePotion(PotionBuffEntity _potion_buff, Action<List<BuffBase>>? _action_finish)
    {
        List<BuffBase> former = [];
        Spend<bool>((ok, error) => ServerBuff.Instance.UsePotion(_potion_buff.PotionConfig.ID, () => ok(true), error), _ =>
        {
            int group = _potion_buff.PotionConfig.Group;
            if (_dict_group_buff.Remove(group, out var replaced))
            {
                former = replaced.BuffList;
                Post(GEventKey.E_POTION_BUFF_REMOVE, group);
            }
            _dict_group_buff[group] = _potion_buff;
            Post(GEventKey.E_POTION_BUFF_ADD, _potion_buff);
            Tip(_potion_buff.BuffConfig.Desc);
        }, then: () => _action_finish?.Invoke(former));
    }

    /// <summary>Remembers the effects of a potion on the heroes, so that they can be removed later.</summary>
    public void ResumePotionBuff(int group, List<BuffBase> buffs)
    {
        if (_dict_group_buff.TryGetValue(group, out var potion)) potion.BuffList.AddRange(buffs);
    }

    static bool IsTimeCounted
    {
        get
        {
            var scenes = GSceneManager.Instance;
            return !scenes.IsCurrentScene(GSceneManager.SceneLogin) && !scenes.IsCurrentScene(GSceneManager.SceneLoading);
        }
    }
}
