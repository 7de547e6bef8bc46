using System.Numerics;
using Mosslight.Engine;

/// <summary>One piece of loot: it jumps out, lies there, and is picked up.</summary>
public class DropItem : GameBehaviour
{
    const float JumpHeight = 2, LiesFor = 1.5f;

    /// <summary>The id of the item that counts as experience in the battle mode Aurora's vigil. It never goes to the player.</summary>
    const int GoddessExperience = 2115;

    [Bound] SortingGroup _sorting_group = null!;
    [Bound] SpriteRenderer? _icon;
    [Bound] ActionJump _action_jump = null!;
    [Bound] ActionRotation? _action_rotation;

    /// <summary>Plays the clip in which the item is picked up. At its end, the event IconAniEvent removes the item.</summary>
    [Bound] ClipPlayer _icon_ani = null!;
    [Bound] SceneObject? _node_guang_zi;
    [Bound] SceneObject? _node_guang_cheng;

    /// <summary>How far to the side the item may land, in units.</summary>
    [Bound] float _random_radiu = 0.5f;
    [Bound] float _fly_speed = 5, _time_jump = 0.5f;

    Vector2 _fly_target;
    bool _is_fly, _auto_add;

    public int ItemID { get; private set; }
    public int Number { get; private set; }

    /// <summary>Called when the item has reached whoever collects it.</summary>
    public Action<DropItem>? ActionFlyEnd { get; set; }

    protected override void Created() => Listen(GEventKey.E_PLAYER_LEAVES, () => Give(isShown: false));

    /// <param name="isAutoGet">Whether the item is picked up by itself after a moment.</param>
    public void InitData(int id, int num, Vector2 start, Vector2 end, bool isAutoGet)
    {
        (ItemID, Number, _auto_add) = (id, num, isAutoGet);
        Object.WorldPosition = start;
        if (_icon != null)
        {
            var item = GConfigData.Instance.DItem.Info(id);
            _icon.Sprite = GSpriteAtlas.Instance.Icon(item.Icon);
            if (_node_guang_zi != null) _node_guang_zi.Active = item.Quality == DataQuality.Purple;
            if (_node_guang_cheng != null) _node_guang_cheng.Active = item.Quality == DataQuality.Orange;
        }
        SetSortOrder(1);
        float aside = (Runtime.Clock.Random.NextSingle() * 2 - 1) * _random_radiu;
        _action_jump.StartJump(start, end + new Vector2(aside, 0), _time_jump, () => SetSortOrder(0), JumpHeight, isWorld: true);
        _action_rotation?.Play();
        if (isAutoGet) Later(HideAnimation, LiesFor);
    }

    public void FlyToTarget(Vector2 position)
    {
        _is_fly = true;
        _fly_target = position;
        SetSortOrder(1);
    }

    /// <summary>Lets the item vanish from the ground. If it is one that picks itself up, the player gets it with this call.</summary>
    public void HideAnimation()
    {
        TipInScene.Show(TipInSceneType.Drop, Number, Object.WorldPosition);
        Give(isShown: true);
        ZRAudio.Instance.PlayVaried(ItemID == KnownItem.Coins ? GAudioKey.E_PICK_COIN : GAudioKey.E_PICK_ITEM);
        _icon_ani.Play();
    }

    void Give(bool isShown)
    {
        if (!_auto_add) return;
        _auto_add = false;
        if (!GUserData.Instance.IsLogin) return; // the next one who logs in may be somebody else
        if (ItemID == GoddessExperience) Post(GEventKey.E_DROP_ITEM_2115, Number);
        else GUserData.Instance.DItem.AddItem(ItemID, Number, true, true, isShown);
    }

    /// <summary>Gives the item to the player if the scene ends before it has picked itself up.</summary>
    protected override void Destroyed()
    {
        if (GUserData.Exists) Give(isShown: false);
        base.Destroyed();
    }

    public void IconAniEvent() => Object.Destroy();

    protected override void Step()
    {
        if (!_is_fly) return;
        float step = _fly_speed * Runtime.Clock.Delta;
        var way = _fly_target - Object.WorldPosition;
        if (way.Length() >= step)
        {
            Object.WorldPosition += Aim.Unit(way) * step;
            return;
        }
        _is_fly = false;
        ActionFlyEnd?.Invoke(this);
        HideAnimation();
    }

    void SetSortOrder(int order) => _sorting_group.SortingOrder = order;
}
