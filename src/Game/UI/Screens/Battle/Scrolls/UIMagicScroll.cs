using Mosslight.Engine;

/// <summary>The magic scrolls that can be used in battle, also the kinds of which the player has none.</summary>
public class UIMagicScroll : Component
{
    const int FirstDungeon = 1001, AlchemyHouse = 2010;

    [Bound] SceneObject _node = null!;
    [Bound] CellPool<UIMagicScrollItem> _items = null!;

    static GUserData Player => GUserData.Instance;

    protected override void Started()
    {
        _node.Active = false;
        Run(Fill());
    }

    IEnumerator<Wait> Fill()
    {
        yield return Wait.Until(static () => !GSceneManager.Instance.IsInLoad);
        bool isFirst = Player.CurrentDungeonID == FirstDungeon && GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneDungeon);
        if (isFirst || !FeatureAccess.IsUnlock(DataUnlockInfoID.Alchemy) || !Player.DBuilding.IsHasBuilding(AlchemyHouse)) yield break;
        _node.Active = true;
        _items.Show(GConfigData.Instance.DParameter.Data.MagicScrollArr, static (slot, item) => slot.SetData(item, UseMagicScroll));
    }

    public static void UseMagicScroll(int item) => SkillOf(GConfigData.Instance.DItem.Info(item).Use)?.Effect();

    /// <summary>What a scroll does, by the first of its skills; null if no class does it.</summary>
    public static IMagicScrollSkill? SkillOf(int skill) => skill switch
    {
        UIMagicScrollSkillFrom2500.SKILL_ID => new UIMagicScrollSkillFrom2500(),
        UIMagicScrollSkillFrom2501.SKILL_ID => new UIMagicScrollSkillFrom2501(),
        UIMagicScrollSkillFrom2502.SKILL_ID => new UIMagicScrollSkillFrom2502(),
        UIMagicScrollSkillFrom2503.SKILL_ID => new UIMagicScrollSkillFrom2503(),
        UIMagicScrollSkillFrom2504.SKILL_ID => new UIMagicScrollSkillFrom2504(),
        UIMagicScrollSkillFrom2505.SKILL_ID => new UIMagicScrollSkillFrom2505(),
        _ => null,
    };
}
