/// <summary>Keeps a building's label locked until the player has the level, or has done the main task, that the building asks for.</summary>
public class BuildingPreconditions : GameBehaviour
{
    BuildingUI UI = null!;
    List<DataBuilingPrecondition> _preconditions = [];

    public bool IsUnLock { get; private set; }

    /// <summary>The kind of the condition that keeps the building locked.</summary>
    public DataBuilingPreconditionType PreconditionType { get; private set; }

    protected override void Created()
    {
        Listen(GEventKey.E_UPDATE_PLAYER_LEVEL, () =>
        {
            if (PreconditionType == DataBuilingPreconditionType.PlayerLevel) CheckState();
        });
        Listen(GEventKey.E_TASK_MAIN_UPDATE, () =>
        {
            if (PreconditionType == DataBuilingPreconditionType.TaskMain) CheckState();
        });
    }

    protected override void Shown()
    {
        if (_preconditions.Count > 0 && !IsUnLock) CheckState();
    }

    public void UpdatePreconditions(BuildingUI label, List<DataBuilingPrecondition> conditions)
    {
        (UI, _preconditions) = (label, conditions);
        CheckState();
    }

    public void CheckState()
    {
        IsUnLock = true;
        foreach (var condition in _preconditions)
        {
            PreconditionType = condition.type;
            if (condition.type == DataBuilingPreconditionType.PlayerLevel && GUserData.Instance.DPlayer.Level < condition.value)
            {
                IsUnLock = false;
                UI.ShowLockPlayerLevel(condition.value);
            }
            else if (condition.type == DataBuilingPreconditionType.TaskMain && condition.id >= GConfigData.Instance.Player!.MainTaskID)
            {
                IsUnLock = false;
                UI.ShowLockPlayerTask(condition.id);
            }
            if (!IsUnLock) return;
        }
        UI.HideLock();
    }
}
