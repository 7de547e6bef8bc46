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

    /// <summary>The bullet that each of the heroes shoots; 0 for those who strike.</summary>
    [Bound] int[] _shots = null!;

    /// <summary>The buff that some hits of each of the heroes bring; 0 for none.</summary>
    [Bound] int[] _buffs = null!;
    [Bound] int _drop = 1010;

    /// <summary>
    /// How many fight on each side; with 0, one of each hero and monster that the scene names. A crowd never ends: whoever falls
    /// comes back.
    /// </summary>
    [Bound] int _crowd;

    protected override Vector2 Centre => Object.WorldPosition;
    protected override string? Title => null;

    protected override IEnumerator<Wait> Enter()
    {
        int count = _crowd > 0 ? _crowd : _heroes.Length;
        for (int i = 0; i < count; i++)
        {
            int hero = i % _heroes.Length;
            heroes.Add(Add(new(_heroes[hero], 1600, 120, _shots[hero], _buffs[hero], 0), Heroes, Ring(i, count, 2, 180)));
        }
        yield break;
    }

    protected override IEnumerator<Wait> Play()
    {
        while (true)
        {
            foreach (var gone in monsters) gone.Object.Destroy();
            monsters.Clear();
            BringMonsters();
            yield return Wait.Until(() => monsters.TrueForAll(m => m.IsDie));
            yield return Wait.Seconds(1);
            DropManager.Instance.GetDrops(Centre);
            yield return Wait.Until(() => DropManager.Instance.NoGetItemsNumber == 0);
            yield return Wait.Seconds(1);
        }
    }

    protected override void ShowResult(bool isWin, bool isExit) { }

    void BringMonsters()
    {
        int count = _crowd > 0 ? _crowd : _monsters.Length;
        for (int i = 0; i < count; i++)
        {
            var puppet = _monsters[i % _monsters.Length];
            bool isBoss = puppet.Recipe.Boss;
            int shot = puppet.Recipe.Attack == "shot" ? 3 : 0, drop = _crowd > 0 ? 0 : _drop;
            monsters.Add(Add(new(puppet, isBoss ? 9000 : 1200, isBoss ? 220 : 90, shot, 0, drop), Monsters, Ring(i, count, 3.2f, 0)));
        }
    }

    GalleryBattler Add(GalleryBattler.Fighter kind, GameActor.Type side, Vector2 at)
    {
        var battler = _battler.Copy<GalleryBattler>(Object);
        battler.ComesBack = _crowd > 0 || side == Heroes;
        battler.Join(kind, side, at);
        return battler;
    }

    /// <summary>
    /// The place of a fighter on half a circle round the middle; the other side stands on the other half. A crowd stands in many
    /// rows.
    /// </summary>
    Vector2 Ring(int i, int count, float radius, float turn)
    {
        if (_crowd > 0) radius += i % 10;
        float angle = (turn + 180f * (i + 0.5f) / count) * MathF.PI / 180;
        return Centre + radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }
}
