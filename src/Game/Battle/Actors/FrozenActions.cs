using Mosslight.Engine;

/// <summary>
/// Stops what actors have begun while the battle is paused, and lets it go on afterwards: skills, bullets, warnings on the ground, allies whom
/// a relic has called. No skill has to watch for the pause itself. Effects that are mere decoration play on.
/// </summary>
sealed class FrozenActions
{
    readonly List<Component> held = [], found = [];

    /// <summary>Stops these actors' skills, and all bullets, warnings and called allies. Called in each frame of a pause, as more may come.</summary>
    public void Hold(List<GameActor> actors)
    {
        foreach (var actor in actors)
        {
            if (actor is not BattleActor { IsDie: false, Skill: { } skill, AnimationNode: { } picture }) continue;
            Hold(skill);
            HoldBelow(picture);
            if (actor is RoleCon hero) HoldBelow(hero.Shadow); // where his rings of fire and sunlight lie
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
