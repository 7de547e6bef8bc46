using Mosslight.Engine;

/// <summary>
/// What actors have begun: skills, shots, fields, strikes that were announced, allies whom a relic has called. While the field stands still
/// all of it waits with them, whatever it is made of, so no skill has to ask. Only what is there to be looked at plays on.
/// </summary>
sealed class Works
{
    readonly List<Component> held = [], found = [];

    /// <summary>Called in every frame of the pause, for what has come since.</summary>
    public void Hold(List<GameActor> actors)
    {
        foreach (var actor in actors)
        {
            if (actor is not BattleActor { IsDie: false, Skill: { } skill, AnimationNode: { } picture }) continue;
            Hold(skill);
            HoldBelow(picture);
        }
        if (BulletManager.IsInitialized) HoldBelow(BulletManager.Instance.Object);
        if (EffectManager.IsInitialized) HoldBelow(EffectManager.Instance.Object);
        if (HallowsManager.IsInitialized) HoldBelow(HallowsManager.Instance.Object);
    }

    public void Release()
    {
        foreach (var part in held) part.Held = false;
        held.Clear();
    }

    void HoldBelow(SceneObject parent)
    {
        for (int i = 0; i < parent.ChildCount; i++)
            if (!IsLook(parent.Child(i))) parent.Child(i).GetAll(found);
        foreach (var part in found) Hold(part);
        found.Clear();
    }

    static bool IsLook(SceneObject thing) => thing.Get<SpineEffect>() != null || thing.Get<HitMark>() != null;

    void Hold(Component part)
    {
        if (part.Held) return;
        part.Held = true;
        held.Add(part);
    }
}
