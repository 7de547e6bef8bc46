using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>
/// Has a button for each hero, who then fights with both skills at their best, beside two friends and against monsters that stand up again.
/// </summary>
public sealed class GalleryHeroes : Component
{
    const int Level = 60, BestSkill = 3;

    /// <summary>The hero who is only ever lent to the player, and so stands in no list of heroes.</summary>
    const int Goddess = 401;
    static readonly int[] friends = [1, 3];

    [Bound] Template _button = null!;
    [Bound] SceneObject _buttons = null!;
    [Bound] Template _monster = null!;
    [Bound] SkeletonData[] _monsters = null!;
    [Bound] Text _name = null!;
    [Bound] int _hero = 2;

    protected override void Started()
    {
        foreach (int hero in GConfigData.Instance.DHero.AllHeros().Append(Goddess))
        {
            var button = _button.Copy(_buttons);
            button.Name = $"Hero_{hero}";
            button.GetInChildren<Text>()!.Content = $"{hero}";
            button.Get<Button>()!.Clicked.Add(() => Show(_hero = hero));
        }
        for (int i = 0; i < _monsters.Length; i++)
        {
            var monster = _monster.Copy<GalleryBattler>(Object);
            monster.ComesBack = true;
            monster.Join(new(_monsters[i], 60000, 150, 0, 0, 0), GameActor.Type.MONSTER, Place(i, _monsters.Length));
        }
        Run(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.For(Run(NavigationManager.Instance.BuildNavMeshAsync()));
        Show(_hero);
    }

    void Show(int hero)
    {
        var team = RoleManager.Instance;
        team.ClearHeroTeam([]);
        foreach (int one in (ReadOnlySpan<int>)[hero, .. friends])
            if (team.GetRole(one) == null) team.AddHeroSupport(one, Level, BestSkill, BestSkill, isAppearing: true);
        _name.Content = GConfigData.Instance.DLanguage.GetString(GConfigData.Instance.DHero.Info(hero).Name);
    }

    Vector2 Place(int i, int count) => Object.WorldPosition + new Vector2((i - (count - 1) / 2f) * 2.4f, 3);
}
