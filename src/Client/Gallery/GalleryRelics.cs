using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows relics at work: three heroes fight with those that the player taps, against monsters that stand up again.</summary>
public sealed class GalleryRelics : GameBehaviour
{
    const int Level = 40, BestSkill = 3, Stars = 5;

    static readonly int[] heroes = [1, 2, 5];

    readonly HashSet<int> owned = [];

    [Bound] Template _monster = null!;
    [Bound] SkeletonData[] _monsters = null!;
    [Bound] Text _text = null!;

    /// <summary>The relics that are owned from the beginning.</summary>
    [Bound] int[] _relics = [];

    /// <summary>Gives the player a relic, or takes it away if he has it already.</summary>
    public void Own(int relic)
    {
        if (!owned.Add(relic)) owned.Remove(relic);
        Tell();
        var language = GConfigData.Instance.DLanguage;
        _text.Content = string.Join(", ", owned.Order().Select(id => language.GetString(Relics.Info(id).Name)));
    }

    static GDataHallows Relics => GConfigData.Instance.DHallows;

    void Tell() => Relics.SetHallowsDatas(new()
    {
        hallows = [.. owned.Select(id => new VDKNetWork.Response.HallowsData { id = id, starLevel = Stars })],
    });

    /// <summary>Sets the tapped relics again when the server has said which ones the player really has.</summary>
    void Insist()
    {
        if (Relics.DataGetHallows.Count != owned.Count) Tell();
    }

    protected override void Started()
    {
        Listen(GEventKey.E_HALLOWS_DATA_REFRESH, Insist);
        for (int i = 0; i < _monsters.Length; i++)
        {
            var monster = _monster.Copy<GalleryBattler>(Object);
            monster.ComesBack = true;
            monster.Join(new(_monsters[i], 90000, 40, 0, i == 0 ? 1 : 0, 0), GameActor.Type.MONSTER, new Vector2((i - 1) * 2.4f, 3));
        }
        Run(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.For(Run(NavigationManager.Instance.BuildNavMeshAsync()));
        foreach (int hero in heroes) RoleManager.Instance.AddHeroSupport(hero, Level, BestSkill, BestSkill, isAppearing: true);
        foreach (int relic in _relics) Own(relic);
    }
}
