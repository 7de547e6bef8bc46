using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Two small teams on one floor, fighting with all that a battle has. When the monsters are beaten, the next ones come.</summary>
public sealed class GalleryBattle : BattleMode
{
    static readonly GalleryBattler.Type Heroes = GameActor.Type.ROLE, Monsters = GameActor.Type.MONSTER;

    readonly List<GalleryBattler> heroes = [], monsters = [];

    [Bound] Template _battler = null!;
    [Bound] SkeletonData[] _heroes = null!;
    [Bound] SkeletonData[] _monsters = null!;

    /// <summary>For each hero: the bullet he shoots, and the buff that some of his hits bring.</summary>
    [Bound] int[] _shots = null!;
    [Bound] int[] _buffs = null!;
    [Bound] int _drop = 1010;

    protected override Vector2 Centre => Object.WorldPosition;
    protected override string? Title => null;

    protected override IEnumerator<Wait> Enter()
    {
        for (int i = 0; i < _heroes.Length; i++)
            heroes.Add(Add(new(_heroes[i], 3000, 120, _shots[i], _buffs[i], 0), Heroes, Ring(i, _heroes.Length, 2, 180)));
        yield break;
    }

    protected override IEnumerator<Wait> Play()
    {
        while (true)
        {
            foreach (var gone in monsters) gone.Destroy();
            monsters.Clear();
            for (int i = 0; i < _monsters.Length; i++)
            {
                var puppet = _monsters[i];
                bool isBoss = puppet.Recipe.Boss;
                int shot = puppet.Recipe.Attack == "shot" ? 3 : 0;
                monsters.Add(Add(new(puppet, isBoss ? 9000 : 1200, isBoss ? 220 : 90, shot, 0, _drop), Monsters, Ring(i, _monsters.Length, 3.2f, 0)));
            }
            yield return Wait.Until(() => monsters.TrueForAll(m => m.IsDie) || heroes.TrueForAll(h => h.IsDie));
            yield return Wait.Seconds(1);
            DropManager.Instance.GetDrops(Centre);
            yield return Wait.Until(() => DropManager.Instance.NoGetItemsNumber == 0);
            foreach (var hero in heroes)
                if (hero.IsDie) hero.Revive();
            yield return Wait.Seconds(0.5f);
        }
    }

    protected override void ShowResult(bool isWin, bool isExit) { }

    GalleryBattler Add(GalleryBattler.Fighter kind, GameActor.Type side, Vector2 at)
    {
        var battler = _battler.Copy<GalleryBattler>(Object);
        battler.Join(kind, side, at);
        return battler;
    }

    /// <summary>A place on half a circle, open to the other side.</summary>
    Vector2 Ring(int i, int count, float radius, float turn)
    {
        float angle = (turn + 180f * (i + 0.5f) / count) * MathF.PI / 180;
        return Centre + radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }
}
