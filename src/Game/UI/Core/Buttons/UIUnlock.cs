using Mosslight.Engine;

/// <summary>Covers a control until its feature opens. A press tells what opens it.</summary>
public class UIUnlock : GameBehaviour
{
    [Bound] DataUnlockInfoID _id;
    [Bound] SceneObject _lock = null!;

    protected override void Shown() => InitUnlock();
    protected override void Started() => Listen(GEventKey.E_UNLOCK_UNLOCK_ID, InitUnlock);

    public void InitUnlock()
    {
        _lock.Active = !FeatureAccess.IsUnlock(_id);
        if (!_lock.Active && _id is DataUnlockInfoID.Goddess or DataUnlockInfoID.Abyss) GUserData.Instance.CheckDailyItem();
    }

    public void OnClick()
    {
        if (!FeatureAccess.IsUnlock(_id)) FeatureAccess.Refuse(_id);
    }
}
