using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows one kind of monster at a time, against a few plain opponents who hardly hurt it, so that it does all it can.</summary>
public sealed class GalleryMonsters : GameBehaviour
{
    const int Enough = 100_000_000;

    static readonly Vector2[] places = [new(-2.4f, -3.2f), new(0, -3.8f), new(2.4f, -3.2f)];

    readonly List<DataMonsterItem> kinds = [];
    readonly List<GalleryBattler> heroes = [];
    int at;

    [Bound] Template _battler = null!;
    [Bound] SkeletonData[] _heroes = null!;

    /// <summary>The bullet that each of the heroes shoots; 0 for those who strike.</summary>
    [Bound] int[] _shots = null!;
    [Bound] Text title = null!;
    [Bound] SceneObject stage = null!;
    [Bound] SceneObject team = null!;

    protected override void Started()
    {
        // One row for each picture; the others differ by numbers only.
        foreach (var row in GConfigData.Instance.DMonster.DicData.Values.OrderBy(m => m.ID))
            if (!kinds.Exists(k => k.PrefabPath == row.PrefabPath) && GAAAssetUtil.Instance.PrefabSync(row.PrefabPath) != null) kinds.Add(row);
        Run(Begin());
    }

    void OnNext() => Show(at + 1);
    void OnPrevious() => Show(at - 1);

    /// <summary>Wounds the monster badly, since some change when they have lost much of their life.</summary>
    void OnWound() => stage.GetInChildren<MonsterCon>()?.BeAttackFullLifePecent(3000);

    void OnNumber(string text)
    {
        int found = kinds.FindIndex(k => k.ID.ToString() == text || k.PrefabPath == text);
        if (found >= 0) Show(found);
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.For(Run(NavigationManager.Instance.BuildNavMeshAsync()));
        for (int i = 0; i < _heroes.Length; i++) heroes.Add(_battler.Copy<GalleryBattler>(team));
        for (int i = 0; i < _heroes.Length; i++) heroes[i].Join(new(_heroes[i], Enough, 1, _shots[i], 0, 0), GameActor.Type.ROLE, places[i]);
        Show(0);
    }

    void Show(int kind)
    {
        at = (kind + kinds.Count) % kinds.Count;
        title.Content = $"{GConfigData.Instance.DLanguage.GetString(kinds[at].Name)}   <size=26>{kinds[at].ID}</size>";
        while (stage.ChildCount > 0) stage.Child(0).DestroyNow();
        for (int i = 0; i < heroes.Count; i++) heroes[i].SetPosition(places[i]);
        Bring(kinds[at]);
    }

    void Bring(DataMonsterItem kind) => MonsterManager.Instance.CreateMonster(kind.ID, new(0, 1.5f), stage, monster =>
    {
        monster.InitMove(2, 1, 3);
        monster.DropList.Clear();
        monster.OnDie = _ => Later(Again, 2); // some die of their own blow
    });

    void Again() => Show(at);
}
