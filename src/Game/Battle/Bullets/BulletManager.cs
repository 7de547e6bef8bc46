using System.Numerics;
using Mosslight.Engine;

/// <summary>Makes the scene's bullets: everything that flies, and every area that hurts for a while.</summary>
public class BulletManager : ZRSingletonInScene<BulletManager>
{
    /// <summary>The event that asks for a bullet, with a <see cref="BulletInfo"/>.</summary>
    public static readonly EventKey<BulletInfo> ADD_BULLET = new(nameof(ADD_BULLET));

    /// <summary>What a shot is to be. Copied with every hand-over, but for its <see cref="ExtraData"/>.</summary>
    public record struct BulletInfo
    {
        /// <summary>Its row among GAAConfig's Bullets.</summary>
        public int ID;

        /// <summary>Who is healed by what the hits cost, if anybody.</summary>
        public GameActor? Owner;
        public bool IsCritical;
        public int Damage;
        public Vector2 Start, End;
        public GameActor.Type TargetType;
        public float Speed;

        /// <summary>Seconds, for whatever flies. Some areas count their clips with it.</summary>
        public float Life;

        /// <summary>What each victim gets; none at 0 or below.</summary>
        public int Buff;
        public float Scale;

        /// <summary>What only this kind of bullet needs to know.</summary>
        public object? ExtraData;

        public BulletInfo() => Scale = 1;
    }

    /// <summary>Those that have ended, by their rows.</summary>
    readonly Dictionary<int, Stack<BulletBase>> idle = [];

    /// <summary>Asks for a bullet. In a scene without a manager only those who listen to the event hear of it.</summary>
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
