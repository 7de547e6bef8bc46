using Mosslight.Engine;

/// <summary>
/// A buff at work on one actor: it counts its time and stacks as the table says. The class for each kind of buff adds the effect and the
/// picture.
/// <para>To add a kind: derive here or from <see cref="BuffPeriodic"/>, work out the effect in <see cref="DoEffectData"/>, say in
/// <see cref="CountIn"/> what it does to the actor as long as it lasts, undo the rest in <see cref="Recovery"/>, and add the class to
/// <see cref="CreateBuff"/>. Its picture is the effect 1100 + kind in GAAConfig; 1120 and 1121 are taken, so that the
/// kinds 20 and 21 must override <see cref="EffectId"/>.</para>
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

    /// <summary>The object of the buff's picture on the actor; null until it is loaded.</summary>
    public SceneObject? GetEffectObj => _node_effect.Alive() ? _node_effect : null;

    /// <summary>How many times the buff is stacked on the actor; always 0 for an independent buff.</summary>
    public int AddNumber { get; private set; }

    /// <summary>Seconds until the buff ends; 0 if it has no end.</summary>
    public float TimeLeft => _time;

    /// <summary>Whether its time has run out or it was taken from the actor.</summary>
    public bool IsOver { get; private set; }

    /// <summary>The kind of actor that the actor with this buff attacks.</summary>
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

    /// <summary>Applies the buff once more, unless it is stacked as high as it goes.</summary>
    public void AddBuff(int damage)
    {
        if (Info.AddNum >= 1 && AddNumber >= Info.AddNum) return;
        AddNumber++;
        DoParam(damage);
    }

    /// <summary>Sets, renews or adds up the buff's effect and time when a hit applies it. Some effects are a share of that hit's damage.</summary>
    public void DoParam(int damage)
    {
        bool isFirst = AddNumber < 2;
        if (isFirst || AddType == DataBuffAddType.Cover) DoEffectData(false, damage);
        else if (AddType is DataBuffAddType.EffectAddTimeUpdate or DataBuffAddType.EffectAddTimeAdd) DoEffectData(true, damage);

        if (!isFirst && AddType == DataBuffAddType.EffectAddTimeAdd) _time += Info.Time;
        else if (isFirst || AddType != DataBuffAddType.Independent) _time = Info.Time;
    }

    /// <summary>Lets the buff's time run, and ends it when none is left. Buffs that hurt or heal in intervals do so first.</summary>
    public virtual void UpdateTime(float seconds)
    {
        if (_time <= 0) return;
        _time = Math.Max(0, _time - seconds);
        if (_time == 0) DoEnd();
    }

    /// <summary>Ends the buff; the actor loses it with the next update.</summary>
    public void DoEnd()
    {
        IsOver = true;
        con.BuffEnd(this);
        Recovery();
    }

    /// <summary>Cleans up after the buff when it is taken from the actor.</summary>
    public void Clear()
    {
        IsOver = true;
        GetEffectObj?.Destroy();
        Recovery();
    }

    /// <summary>Adds what this buff does to the sum of all buffs on the actor.</summary>
    public virtual void CountIn(BuffCon sum) { }

    /// <summary>Works out the buff's effect. Called each time the buff is applied to the actor, unless that only renews its time.</summary>
    /// <param name="isAdd">Whether the effect adds to that of earlier applications. If not, it replaces theirs.</param>
    protected virtual void DoEffectData(bool isAdd, int damage) { }

    /// <summary>Undoes changes that the buff has made to the actor, such as his colour, when the buff ends. It may be called twice.</summary>
    protected virtual void Recovery() { }

    protected virtual void EffectArrived(SceneObject effect) { }

    protected BuffBase? ApplyToOwner(int buff) => con.AddBuff(buff, 0);

    /// <summary>The values in the buff's row of the table. All buffs of that row share them: read them only.</summary>
    protected T Param<T>() => GConfigData.Instance.DBuff.GetBuffData<T>(Info.ID);

    protected static int Share(int value, int share) => GConfigData.Instance.DParameter.IntByPecent(value, share);

    /// <summary>
    /// Whether the buff is stacked as high as it goes. Some kinds, such as burning, then end with a stronger effect. Independent buffs don't
    /// stack and never get there.
    /// </summary>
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
