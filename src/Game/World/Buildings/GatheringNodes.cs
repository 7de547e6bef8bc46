using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Something that grows on the map and costs the player energy to gather. It comes up at a free spot of its group, fades when it is taken,
/// and comes up elsewhere after a while, never under fog. The server says what it gives.
/// </summary>
public abstract class GatheringNode(string serialName, bool isLimited) : BuildingCon
{
    const float FadeSpeed = 0.5f;

    /// <summary>Seconds until a plant or ore that has found no free spot looks for one again.</summary>
    const float Patience = 1;
    const string Plant = "Plant";

    static int serials;

    SceneObject _node_renderer = null!;
    readonly List<SpriteRenderer> _render = [];
    GatheringGroup _group = null!;
    Vector2 _position;
    float _respawn_period, _respawn_timer;
    bool _is_ready;
    Routine? _coro;

    public int SelfId { get; } = ++serials;

    /// <summary>Whether the plant or ore can be seen. It may have been gathered already and be fading.</summary>
    public bool IsShow => _node_renderer.Active;

    /// <summary>The share of the time until the next growth that the player is spared, from 0 to 1.</summary>
    protected virtual float HeadStart => 0;

    protected abstract void Gather(Action<List<Response.Item>> done, System.Action failed);

    protected override void Created()
    {
        base.Created();
        _group = Object.GetInParents<GatheringGroup>()!;
        _node_renderer = Object.Find(Plant)!;
        _node_renderer.GetAll(_render, inactive: true);
        _node_renderer.Active = false;
        UI.DisableUI();
    }

    protected override void Init()
    {
        _respawn_period = _respawn_timer = FirstLevel.Param[0];
        UI.ShowButtonOnly();
        UI.EnableNumberShow(true);
        DoPrecondition();
    }

    protected override void Step()
    {
        if (_is_ready || !IsInit) return;
        _respawn_timer += Runtime.Clock.Delta;
        if (_respawn_timer < _respawn_period) return;
        if (_group.GetRandomPosition() is { } spot) ComeUp(spot);
        else _respawn_timer = _respawn_period - Patience;
    }

    void ComeUp(Vector2 spot)
    {
        _respawn_timer = _respawn_period * HeadStart;
        _is_ready = true;
        _coro?.Stop();
        Object.Position = _position = spot;
        SetAlpha(1);
        _node_renderer.Active = true;
        var cost = FirstLevel.Consume[0];
        UI.EnableUI();
        UI.UpdateNumberIcon(Config.DItem.Info(cost.id).Icon);
        UI.UpdateNumberText($"{cost.num}");
    }

    protected override void ClickLock()
    {
        if (!_is_ready) return;
        Post(GEventKey.E_HERO_MOVE_TARGET, RoleMovePosition);
        UI.DisableUI();
        Gather(Gathered, () =>
        {
            if (this.Alive()) UI.EnableUI();
        });
    }

    void Gathered(List<Response.Item> changes)
    {
        foreach (var change in changes)
        {
            Items.SetItemValueDelta(change.ID, change.Value, isLimited, is_event: true);
            if (change.Value > 0) Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.Number, change.ID, change.Value));
        }
        if (!this.Alive()) return;
        ZRAudio.Instance.PlayVaried(GAudioKey.E_PICK_ITEM);
        _is_ready = false;
        _group.ReturnPosition(_position);
        _coro = Run(Fade());
    }

    IEnumerator<Wait> Fade()
    {
        for (float alpha = 1; alpha > 0; alpha -= Runtime.Clock.Delta * FadeSpeed)
        {
            SetAlpha(alpha);
            yield return Wait.Frame;
        }
        _node_renderer.Active = false;
    }

    void SetAlpha(float alpha)
    {
        foreach (var part in _render) part.Colour = part.Colour.WithAlpha(alpha);
    }

    public override string ToString() => serialName + SelfId;
}

public class BuildingHerb() : GatheringNode("草药植物", isLimited: false)
{
    protected override void Gather(Action<List<Response.Item>> done, System.Action failed) =>
        GUserData.Instance.DEnergy.CollectHerb(ID, done, failed);

    protected override float HeadStart => Config.DHallows.Worth(DataHallowsType.BlessingBranches);
}

public class BuildingOre() : GatheringNode("宝石矿", isLimited: true)
{
    protected override void Gather(Action<List<Response.Item>> done, System.Action failed) =>
        GUserData.Instance.DEnergy.CollectOre(ID, done, failed);
}

/// <summary>The spots on which a group of plants or ores can grow. No two of them ever stand on the same one.</summary>
public abstract class GatheringGroup : Component
{
    /// <summary>All spots of the group, the free ones first.</summary>
    [Bound] Vector2[] _arr_position = null!;
    int taken;

    /// <returns>Null while fog lies over all free spots.</returns>
    public Vector2? GetRandomPosition()
    {
        var around = SceneContents.Of(Object.Scene);
        int free = _arr_position.Length - taken, open = 0, chosen = -1;
        for (int i = 0; i < free; i++)
            if (!around.IsHidden(Object.ToWorld(_arr_position[i])) && Runtime.Clock.Random.Next(++open) == 0) chosen = i;
        if (chosen < 0) return null;
        var spot = _arr_position[chosen];
        _arr_position[chosen] = _arr_position[free - 1];
        taken++;
        return spot;
    }

    public void ReturnPosition(Vector2 spot) => _arr_position[_arr_position.Length - taken--] = spot;
}

public class BuildingHerbGroup : GatheringGroup;
public class BuildingOreGroup : GatheringGroup;
