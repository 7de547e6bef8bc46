using Mosslight.Engine;

/// <summary>Gives a house a grander look from its third level on.</summary>
public class BuildingLook : GameBehaviour
{
    const int GrownLevel = 3;

    [Bound] Sprite? _grown;

    protected override void Started()
    {
        if (_grown == null || Object.GetInParents<BuildingCon>() is not { } building) return;
        Listen<int>(GEventKey.E_BUILDING_UPGRADE, _ => Refresh(building));
        Refresh(building);
    }

    void Refresh(BuildingCon building)
    {
        if (GUserData.Instance.IsLoadData && building.IsHas && GUserData.Instance.DBuilding.GetBuildingData(building.ID).Level >= GrownLevel)
            Get<SpriteRenderer>()!.Sprite = _grown;
    }
}
