using Mosslight.Engine;

/// <summary>The place where a spirit wakes the sleeping village. From then on the team has a home.</summary>
public class BuildingVillageSpirit : BuildingCon
{
    const string Idle = "idle";

    [Bound] string _skill_animation_effect = "attack";
    [Bound] Skeleton _spine_animation = null!;

    protected override void Init()
    {
        base.Init();
        _spine_animation.Object.Active = !Buildings.IsVillageUnLock();
    }

    protected override void DoUnlock()
    {
        base.DoUnlock();
        _spine_animation.Completed += SpiritDone;
        _spine_animation.Play(_skill_animation_effect, loop: false);
    }

    void SpiritDone(string clip)
    {
        if (clip != _skill_animation_effect) return;
        _spine_animation.Play(Idle, loop: true);
        Post(GEventKey.E_UI_WHITE_SCREEN, new UIWhiteScreen.Info(null, () =>
        {
            _spine_animation.Object.Active = false;
            Post(GEventKey.E_VILLAGE_UNLOCK); // first, as only villages that are awake are looked at
            Post(GEventKey.E_CHECK_VILLAGE);
            UnlockStoryEvent();
        }));
    }
}
