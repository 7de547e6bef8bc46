using Mosslight.Engine;

/// <summary>
/// A buff at work on one actor: it counts its time and stacks as its row says. By itself it shows and does nothing; that is what the
/// class for each kind adds.
/// <para>To add a kind: derive here or from <see cref="BuffPeriodic"/>, work out the effect in <see cref="DoEffectData"/>, say in
/// <see cref="CountIn"/> what it does to the actor as long as it lasts, undo the rest in <see cref="Recovery"/>, and add the class to
/// <see cref="CreateBuff"/>. Its picture is the effect 1100 + kind in GAAConfig.</para>
/// </summary>
public class BuffBase
{
    const int FirstEffect = 1100;

    BuffCon con = null!;
    SceneObject? _node_effect;
    float _time;

    protected enum Anchor { None, Foot, Body, Head }

    public GameActor Actor => con.Actor;
    public DataBuffItem Info { get; private set; } = null!;
    public DataBuffType Type => Info.Type;
    public DataBuffAddType AddType => Info.AddType;
    public IsEvaluate TypeBuff => Info.IsEvaluate;

    /// <summary>Its picture on the actor, once that has arrived.</summary>
    public SceneObject? GetEffectObj => _node_effect.Alive() ? _node_effect : null;

    /// <summary>How often it was applied.</summary>
    public int AddNumber { get; private set; }

    /// <summary>Seconds left; 0 for one without end.</summary>
    public float TimeLeft => _time;

    /// <summary>Its time has run out, or it was taken from the actor.</summary>
    public bool IsOver { get; private set; }

    /// <summary>The kind that its owner attacks.</summary>
    protected GameActor.Type AttackType => con.AttackType;

    protected virtual int EffectId => FirstEffect + (int)Type;
    protected virtual Anchor EffectAnchor => Anchor.Body;

    public static BuffBase CreateBuff(DataBuffType type) => type switch
    {
        DataBuffType.Burn => new BuffBurn(),
        DataBuffType.Frostbite => new BuffFrostbite(),
        DataBuffType.Frozen => new BuffFrozen(),
        DataBuffType.Poisoning => new BuffPoisoning(),
        DataBuffType.Vertigo => new BuffVertigo(),
        DataBuffType.Bleeding => new BuffBleeding(),
        DataBuffType.Damnation => new BuffDamnation(),
        DataBuffType.Invincible => new BuffInvincible(),
        DataBuffType.AttributeChanges => new BuffAttributeChanges(),
        DataBuffType.ContinuousTreatment => new BuffContinuousTreatment(),
        DataBuffType.Metamorphosis => new BuffMetamorphosis(),
        DataBuffType.StrikeFly => new BuffStrikeFly(),
        DataBuffType.Weakness => new BuffWeakness(),
        DataBuffType.ReduceDamageHalo => new BuffReduceDamageHalo(),
        DataBuffType.Sleep => new BuffSleep(),
        DataBuffType.Immune => new BuffImmune(),
        DataBuffType.Halt => new BuffHalt(),
        DataBuffType.Petrifaction => new BuffPetrifaction(),
        DataBuffType.BleedingPercentage => new BuffBleedingPercentage(),
        _ => new BuffBase(),
    };

    public virtual void InitData(BuffCon buffs, DataBuffItem info)
    {
        (con, Info) = (buffs, info);
        var anchor = EffectAnchor;
        if (GetType() == typeof(BuffBase) || anchor == Anchor.None) return;
        var offset = anchor switch
        {
            Anchor.Head => Actor.HeadTopOffset,
            Anchor.Foot => Actor.FootOffset,
            _ => Actor.BodyOffset,
        };
        Actor.AddEffect(EffectId, offset, TakeEffect);
    }

    /// <summary>One more application, unless it is stacked as high as it goes.</summary>
    public void AddBuff(int damage)
    {
        if (Info.AddNum >= 1 && AddNumber >= Info.AddNum) return;
        AddNumber++;
        DoParam(damage);
    }

    /// <summary>Applies effect and time in the way that its row stacks.</summary>
    public void DoParam(int damage)
    {
        bool isFirst = AddNumber < 2;
        if (isFirst || AddType == DataBuffAddType.Cover) DoEffectData(false, damage);
        else if (AddType is DataBuffAddType.EffectAddTimeUpdate or DataBuffAddType.EffectAddTimeAdd) DoEffectData(true, damage);

        if (!isFirst && AddType == DataBuffAddType.EffectAddTimeAdd) _time += Info.Time;
        else if (isFirst || AddType != DataBuffAddType.Independent) _time = Info.Time;
    }

    /// <summary>Its time runs. Damage or healing in intervals comes before.</summary>
    public virtual void UpdateTime(float seconds)
    {
        if (_time <= 0) return;
        _time = Math.Max(0, _time - seconds);
        if (_time == 0) DoEnd();
    }

    /// <summary>It is over: its owner drops it with the next update.</summary>
    public void DoEnd()
    {
        IsOver = true;
        con.BuffEnd(this);
        Recovery();
    }

    /// <summary>It was taken from the actor.</summary>
    public void Clear()
    {
        IsOver = true;
        GetEffectObj?.Destroy();
        Recovery();
    }

    /// <summary>Adds to what the buffs do to the actor together.</summary>
    public virtual void CountIn(BuffCon sum) { }

    /// <summary>Works out the effect of an application.</summary>
    /// <param name="isAdd">Whether it comes on top of what is there, or begins anew.</param>
    protected virtual void DoEffectData(bool isAdd, int damage) { }

    /// <summary>Undoes what it did to the actor itself. It may be called twice.</summary>
    protected virtual void Recovery() { }

    protected virtual void EffectArrived(SceneObject effect) { }

    protected BuffBase? ApplyToOwner(int buff) => con.AddBuff(buff, 0);

    /// <summary>The row's parameters, which all buffs of the row share: read them only.</summary>
    protected T Param<T>() => GConfigData.Instance.DBuff.GetBuffData<T>(Info.ID);

    protected static int Share(int value, int share) => GConfigData.Instance.DParameter.IntByPecent(value, share);

    /// <summary>Kinds that burst call it after every application. An independent buff never counts up to its limit.</summary>
    protected bool IsAtLimit => AddNumber >= Info.AddNum;

    void TakeEffect(SceneObject effect)
    {
        if (IsOver)
        {
            effect.Destroy();
            return;
        }
        _node_effect = effect;
        EffectArrived(effect);
    }
}
