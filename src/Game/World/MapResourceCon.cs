using System.Numerics;
using Mosslight.Engine;

/// <summary>A tree or an ore vein that heroes break up for what is in it.</summary>
public class MapResourceCon : GameActor
{
    [Bound] bool IsTree;
    [Bound] float _text_offset_y = 1.6f;
    [Bound] ActionRotationSegment _action = null!;
    [Bound] SpineColor _fill_color = null!;
    [Bound] Vector2 _guide_pos_pian = new(0, 2);
    [Bound] Collider _collider = null!;
    [Bound] SceneObject _node_normal = null!, _node_broken = null!;

    /// <summary>The tree that falls, or the vein that crumbles. It belongs to the broken look, but is hidden if that was there from the start.</summary>
    [Bound] SceneObject _falling = null!;

    int _hp, _hp_current, _drop_id;
    DataMapResourceType _type;

    /// <summary>The number of this tree or vein at its spawn point, counted from 1.</summary>
    public int InstanceIndex { get; set; }
    public Action<MapResourceCon>? OnDie { get; set; }

    /// <summary>A point above the tree or vein, for a camera that is to show it.</summary>
    public Vector2 GetGuidePos { get; private set; }
    public override DataMapResourceType ResourceType => _type;

    protected override void Created()
    {
        base.Created();
        ActorType = Type.MAP_RESOURCE;
        Show(isWhole: true);
    }

    public void Init(DataMapResourceItem row, Vector2 position)
    {
        (_hp, _hp_current, _drop_id, _type) = (row.HP, row.HP, row.Reward, row.Type);
        Object.WorldPosition = position;
        GetGuidePos = position + _guide_pos_pian;
        _fill_color.HitColour = GConfig.Instance.BeAttackColorResource;
    }

    public override int BeAttack(int damage, bool isCritical, string struckWith = "")
    {
        if (IsDie) return 0;
        _hp_current -= damage;
        if (_hp_current < 1) Die();
        else
        {
            if (!_action.IsPlay) _action.Play(loop: false);
            _fill_color.BeAttackColor();
        }
        TextTip(TipInSceneType.Damage, damage, _text_offset_y);
        ZRAudio.Instance.PlayVaried(IsTree ? GAudioKey.E_ACT_1 : GAudioKey.E_ACT_2);
        ZRAudio.Instance.PlayVaried(IsTree ? GAudioKey.E_GATHER_WOOD : GAudioKey.E_GATHER_ORE);
        return damage;
    }

    public override void Die()
    {
        _falling.Active = true;
        DoDie();
        OnDie?.Invoke(this);
        Post(DropManager.DROP_INFO, new DropManager.DropInfo(_drop_id, WorldPosition, DropManager.Landing(WorldPosition, Runtime.Clock.Random)));
    }

    /// <summary>Breaks the tree or vein without dropping what is in it.</summary>
    public void DoDie()
    {
        IsDie = true;
        Show(isWhole: false);
    }

    public override void Revive()
    {
        IsDie = false;
        _hp_current = _hp;
        Show(isWhole: true);
    }

    void Show(bool isWhole)
    {
        _node_normal.Active = isWhole;
        _node_broken.Active = !isWhole;
        _collider.Enabled = isWhole;
    }

    protected override void Destroyed()
    {
        if (ActorManager.Exists) Destroy();
        base.Destroyed();
    }
}
