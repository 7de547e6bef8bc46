/// <summary>
/// The buffs at work on one actor. It stacks and ends them, and sums up what they do: whether the actor is controlled, invincible or
/// transformed, and what they add to its attributes. Its owner calls <see cref="Update"/> every frame.
/// </summary>
public sealed class BuffCon(GameActor actor)
{
    readonly List<BuffBase> _independent_buffs = [];

    /// <summary>The buffs that stack: at most one for each kind and way of stacking.</summary>
    readonly List<BuffBase> _slot_buffs = [];

    readonly List<BuffBase> _end_buffs = [];
    readonly Dictionary<DataAttributeType, int> _attribute_bonus = [];
    bool _is_clear, isSpared;

    /// <summary>Whether there may be buffs to update; most actors have none most of the time.</summary>
    bool hasWork;

    public GameActor Actor => actor;
    public int AttackLayer { get; set; }
    public GameActor.Type AttackType { get; set; }

    /// <summary>The ids of the buffs to which the actor is immune.</summary>
    public IReadOnlyCollection<int> ImmunityBuff { get; set; } = [];

    /// <summary>Called after every change of the buffs, so that the owner can update his attributes, state and looks.</summary>
    public System.Action? ActionBuffUpdate { get; set; }

    /// <summary>Whether a buff keeps the actor from moving and acting.</summary>
    public bool IsInControlled { get; internal set; }

    /// <summary>Whether nothing can hurt the actor. It may be set from outside too; that lasts until the next change of the buffs.</summary>
    public bool IsInvincible { get; set; }
    public bool IsInMetamorphosis { get; internal set; }

    /// <summary>Makes the actor invincible for good, whatever buffs still come and go.</summary>
    public void MakeInvincible() => isSpared = IsInvincible = true;

    public int AttributeValue(DataAttributeType type) => _attribute_bonus.GetValueOrDefault(type);

    /// <summary>
    /// Applies a buff. Null when it did not take hold: the actor is dead or immune to it, a relic refuses it, or a buff that wards off
    /// harm did.
    /// </summary>
    /// <param name="damage">The damage of the hit that applies the buff. Some buffs hurt or heal by a share of it.</param>
    public BuffBase? AddBuff(int id, int damage)
    {
        hasWork = true;
        if (id < 1 || actor.IsDie || ImmunityBuff.Contains(id) || !HallowsManager.IsHallowsBuffWork(id)) return null;
        var info = GConfigData.Instance.DBuff.Info(id);
        if (info.IsEvaluate == IsEvaluate.Negative && IsWardedOff()) return null;

        BuffBase? buff;
        if (info.AddType == DataBuffAddType.Independent)
        {
            buff = CreateBuff(info);
            buff.DoParam(damage);
            _independent_buffs.Add(buff);
        }
        else
        {
            // A buff that is there already keeps the row it was made from, also when another row of its kind is applied.
            buff = Slot(info);
            if (buff == null) _slot_buffs.Add(buff = CreateBuff(info));
            buff.AddBuff(damage);
            buff = Slot(info);
        }
        UpdateActorState();
        return buff;
    }

    /// <summary>Ends a buff with the next update, so that the lists don't change while they are being gone through.</summary>
    public void BuffEnd(BuffBase buff)
    {
        _end_buffs.Add(buff);
        hasWork = true;
    }

    public void DeleteBuffSingle(BuffBase buff)
    {
        Remove(buff);
        UpdateActorState();
    }

    public bool IsHasBuff(DataBuffType type)
    {
        foreach (var buff in _slot_buffs)
            if (buff.Type == type) return true;
        foreach (var buff in _independent_buffs)
            if (buff.Type == type) return true;
        return false;
    }

    /// <summary>Removes all buffs with the next update, also those that are still to come in this frame.</summary>
    public void ClearBuffs() => _is_clear = true;

    /// <summary>Ends all buffs that harm the actor.</summary>
    public void DeleteAllIsEvaluate()
    {
        foreach (var buff in _independent_buffs)
            if (buff.TypeBuff == IsEvaluate.Negative) BuffEnd(buff);
        foreach (var buff in _slot_buffs)
            if (buff.TypeBuff == IsEvaluate.Negative) BuffEnd(buff);
        ActionBuffUpdate?.Invoke();
    }

    /// <summary>Works out again what all buffs together do to the actor, and then calls <see cref="ActionBuffUpdate"/>.</summary>
    public void UpdateActorState()
    {
        CalculateBuffs();
        ActionBuffUpdate?.Invoke();
    }

    public void Update(float seconds)
    {
        if (_is_clear)
        {
            DeleteAllBuff();
            return;
        }
        if (!hasWork) return;
        if (_end_buffs.Count > 0)
        {
            for (int i = 0; i < _end_buffs.Count; i++) Remove(_end_buffs[i]);
            _end_buffs.Clear();
            UpdateActorState();
        }
        // A buff's own damage may bring the actor new ones while the lists are walked.
        for (int i = 0; i < _independent_buffs.Count; i++) _independent_buffs[i].UpdateTime(seconds);
        for (int i = 0; i < _slot_buffs.Count; i++) _slot_buffs[i].UpdateTime(seconds);
        hasWork = _independent_buffs.Count + _slot_buffs.Count + _end_buffs.Count > 0;
    }

    /// <summary>Adds to the bonus on an attribute. Buffs call it in <see cref="BuffBase.CountIn"/>.</summary>
    internal void AddBonus(DataAttributeType type, int value) => _attribute_bonus[type] = AttributeValue(type) + value;

    BuffBase CreateBuff(DataBuffItem info)
    {
        var buff = BuffBase.CreateBuff(info.Type);
        buff.InitData(this, info);
        return buff;
    }

    BuffBase? Slot(DataBuffItem info)
    {
        foreach (var buff in _slot_buffs)
            if (buff.Type == info.Type && buff.AddType == info.AddType) return buff;
        return null;
    }

    bool IsWardedOff()
    {
        foreach (var buff in _slot_buffs)
            if (buff is BuffImmune immune && immune.IsImmuneHappen()) return true;
        foreach (var buff in _independent_buffs)
            if (buff is BuffImmune immune && immune.IsImmuneHappen()) return true;
        return false;
    }

    /// <summary>Removes a buff, or the one of its kind that has replaced it since.</summary>
    void Remove(BuffBase buff)
    {
        if (_independent_buffs.Remove(buff)) buff.Clear();
        else if (Slot(buff.Info) is { } held)
        {
            _slot_buffs.Remove(held);
            held.Clear();
        }
    }

    void DeleteAllBuff()
    {
        _is_clear = false;
        _end_buffs.Clear();
        BuffBase[] all = [.. _independent_buffs, .. _slot_buffs];
        _independent_buffs.Clear();
        _slot_buffs.Clear();
        foreach (var buff in all) buff.Clear();
        UpdateActorState();
    }

    void CalculateBuffs()
    {
        IsInControlled = IsInMetamorphosis = false;
        IsInvincible = isSpared;
        _attribute_bonus.Clear();
        foreach (var buff in _independent_buffs) buff.CountIn(this);
        foreach (var buff in _slot_buffs) buff.CountIn(this);
    }
}
