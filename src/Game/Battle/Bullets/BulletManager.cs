using System.Numerics;
using Mosslight.Engine;

/// <summary>Makes the scene's bullets: everything that flies, and every area that hurts for a while.</summary>
public class BulletManager : ZRSingletonInScene<BulletManager>
{
    /// <summary>The event that asks for a bullet, with a <see cref="BulletInfo"/>.</summary>
    public static readonly EventKey<BulletInfo> ADD_BULLET = new(nameof(ADD_BULLET));

    /// <summary>All that a new bullet is told: who shoots it, where it flies, what it does. A copy shares the <see cref="ExtraData"/>.</summary>
    public record struct BulletInfo
    {
        /// <summary>The number of the bullet's row in GAAConfig's Bullets.</summary>
        public int ID;

        /// <summary>The shooter, if there is one. He may be healed by a share of the damage that the bullet does.</summary>
        public GameActor? Owner;
        public bool IsCritical;
        public int Damage;
        public Vector2 Start, End;
        public GameActor.Type TargetType;
        public float Speed;

        /// <summary>How many seconds a flying bullet lasts. For some areas it is the number of loops or strikes.</summary>
        public float Life;

        /// <summary>The buff that each victim gets; none at 0 or below.</summary>
        public int Buff;
        public float Scale;

        /// <summary>Further data that only this kind of bullet needs.</summary>
        public object? ExtraData;

        public BulletInfo() => Scale = 1;
    }

    /// <summary>Bullets that have ended and wait to be used again, by <see cref="BulletInfo.ID"/>.</summary>
    readonly Dictionary<int, Stack<BulletBase>> idle = [];

    /// <summary>Shoots a bullet. In a scene without a bullet manager it only posts the event <see cref="ADD_BULLET"/>.</summary>
    public static void Fire(BulletInfo info)
    {
        if (Current is { } manager) manager.AddBullet(info);
        else Post(ADD_BULLET, info);
    }

    protected override void Started() => Listen<BulletInfo>(ADD_BULLET, AddBullet);

    public void AddBullet(BulletInfo info)
    {
        if (!idle.TryGetValue(info.ID, out var ended)) idle[info.ID] = ended = new();
        while (ended.TryPop(out var bullet))
        {
            if (!bullet.Alive()) continue;
            bullet.Object.Active = true;
            bullet.InitData(info);
            return;
        }
        Make(info, ended);
    }

    void Make(BulletInfo info, Stack<BulletBase> ended) =>
        GAAAssetUtil.Instance.Prefab(GConfigData.Instance.DBullet.Info(info.ID).PrefabPath, template =>
        {
            if (!this.Alive()) return;
            var bullet = template.Copy<BulletBase>(Object);
            bullet.Idle = ended;
            bullet.InitData(info);
        });
}
