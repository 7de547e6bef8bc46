using System.Numerics;
using Mosslight.Engine;

/// <summary>A treasure chest that has just dropped somewhere. It disappears when the team walks away.</summary>
public class BuildingTreasure : GameBehaviour
{
    [Bound] Skeleton _spine_animation = null!;
    [Bound] BuildingUI _ui = null!;
    [Bound] string _str_name = "";
    [Bound] string _str_ani_show = "show", _str_ani_idle = "idle";

    /// <summary>Called when the chest is gone.</summary>
    public System.Action? ActionEnd { get; set; }

    public void EnableShow(bool isShown) => Object.Active = isShown;

    protected override void Started()
    {
        _ui.OnClick = Open;
        _ui.EnableConsumeShow(false);
        _ui.UpdateBuildingName(_str_name, DataBuildingType.Node);
        _spine_animation.Event += static e =>
        {
            if (e.Name == "effect") ZRAudio.Instance.PlayEffect(GAudioKey.E_HIT_WOOD); // it lands
        };
        _spine_animation.Completed += clip =>
        {
            if (clip != _str_ani_show) return;
            _spine_animation.Play(_str_ani_idle, loop: true);
            _ui.EnableUI();
        };
    }

    void Open()
    {
        UIManager.Instance.OpenUI(UIManager.UIName.Treasure);
        HideTreasure();
    }

    public void Drop(Vector2 place)
    {
        Object.WorldPosition = place;
        EnableShow(true);
        _ui.DisableUI();
        _spine_animation.Play(_str_ani_show, loop: false);
    }

    protected override void LateStep()
    {
        if (RoleManager.Instance.RolesPosition(out var team)
            && Vector2.Distance(team, Object.WorldPosition) > GConfigData.Instance.DParameter.Data.TreasureHideDistance) HideTreasure();
        else if (UITreasureTip.IsInitialized) UITreasureTip.Instance.UpdatePosition(Object.WorldPosition);
    }

    public void HideTreasure()
    {
        EnableShow(false);
        if (UITreasureTip.IsInitialized) UITreasureTip.Instance.EnableShow(false);
        ActionEnd?.Invoke();
    }
}
