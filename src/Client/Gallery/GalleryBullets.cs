using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Several kinds of bullets, each fired again and again in a lane of its own at two monsters that stand still.</summary>
public sealed class GalleryBullets : Component
{
    const float Period = 2.6f, Radius = 1, Top = 7.2f, Bottom = -7.6f, Column = 5.2f;

    sealed record Lane(int Bullet, GalleryBattler Thrower, GalleryBattler Near, GalleryBattler Far);

    readonly List<Lane> lanes = [];

    [Bound] Template _battler = null!;
    [Bound] Template _label = null!;
    [Bound] SkeletonData _hero = null!;
    [Bound] SkeletonData _monster = null!;

    /// <summary>The bullets to show, by their numbers in the settings file GAAConfig.</summary>
    [Bound] int[] _bullets = null!;

    protected override void Started()
    {
        int rows = (_bullets.Length + 1) / 2;
        for (int i = 0; i < _bullets.Length; i++)
            AddLane(_bullets[i], new((i % 2 - 0.5f) * Column, Top + (Bottom - Top) * (i / 2) / (rows - 1)));
        Every(Fire, 0.5f, Period);
    }

    void AddLane(int bullet, Vector2 at)
    {
        var (hero, monster) = (GameActor.Type.ROLE, GameActor.Type.MONSTER);
        lanes.Add(new(bullet, Add(_hero, hero, at - new Vector2(2, 0)), Add(_monster, monster, at + new Vector2(0.9f, 0)),
            Add(_monster, monster, at + new Vector2(1.8f, 0.2f))));
        var label = _label.Copy(Object);
        label.Position = at + new Vector2(0, -0.32f);
        label.GetInChildren<Text>()!.Content = NameOf(bullet);
    }

    static string NameOf(int bullet) => GConfigData.Instance.DBullet.Info(bullet).PrefabPath["Bullet".Length..].Split('_')[0];

    GalleryBattler Add(SkeletonData puppet, GameActor.Type side, Vector2 at)
    {
        var battler = _battler.Copy<GalleryBattler>(Object);
        battler.ComesBack = true;
        battler.Join(new(puppet, 900, 100, 0, 0, 0), side, at);
        battler.Pause();
        return battler;
    }

    void Fire()
    {
        foreach (var lane in lanes)
        {
            lane.Near.SetPosition(lane.Thrower.WorldPosition + new Vector2(2.9f, 0));
            lane.Far.SetPosition(lane.Thrower.WorldPosition + new Vector2(3.8f, 0.2f));
            Fire(lane);
        }
    }

    static void Fire(Lane lane)
    {
        var (thrower, near) = (lane.Thrower, lane.Near);
        string name = NameOf(lane.Bullet);
        bool heals = name is "Calltofollow";
        var start = thrower.HitPoint + thrower.BodyOffset;
        BulletManager.Fire(new()
        {
            ID = lane.Bullet, Owner = thrower, Damage = 30, TargetType = heals ? thrower.ActorType : near.ActorType,
            Start = name is "HolyLight" ? near.HitPoint : name is "RangeAngle" ? thrower.HitPoint : start,
            End = heals ? thrower.HitPoint : near.HitPoint + (name is "Direction" or "AttackLian" ? near.BodyOffset : default),
            Speed = name is "SummonFollow" ? 1 : name is "Falldown" ? 10 : 4, Life = name is "Region" or "Summon" ? 2 : 2.2f,
            ExtraData = ExtraData(name, thrower, near),
        });
    }

    /// <summary>The extra data that a kind of bullet needs.</summary>
    static object? ExtraData(string name, GameActor thrower, GameActor near) => name switch
    {
        "Direction" or "Rotation" => true,
        "Direction2" => 0.5f,
        "DirectPenetration" => new BulletDirectPenetration.SKillBullet { FlagDirect = true },
        "AttackFl" => new BulletAttackFl.AttackSKill { Flag = 2, AttackGoals = near },
        "CircleRoundAndRound" => new BulletCircleRoundAndRound.Skill
        {
            GetActor = thrower, IsPenetrate = true, IsRoud = true, AttackDistance = 3.6f,
        },
        "DirectionRange" => new BulletDirectionRange.Skill_bullet { BulletId = 11, DamageRadiu = Radius },
        "DirRegion" => new BulletDirRegion.Skill_bullet { BulletId = 12, DamageRadiu = Radius },
        "RotationBao" => new BulletRotationBao.Skill_bullet { BulletId = 15, DamageRadiu = Radius },
        "ParabolaBao" => new BulletParabolaBao.Skill_bullet { BulletId = 12063, DamageRadiu = 1.2f, IsFlag = 1, TogetherTime = 0.5f },
        "Falldown" => new BulletFalldown.BulletSkill { BulletID = 11, DamageRaDiu = Radius },
        "RangAttackYc" => new BurstData { DamageRadiu = Radius },
        "Parabola" or "Summon" => Radius,
        "Parabola2" => new BulletParabola2.ExtraData(1.2f, 0.5f),
        "ParaTan" => new BulletParaTan.BulletTan { DamageRadiu = 1.5f, TanCount = 2 },
        "AreaBuff" => new BulletAreaBuff.Skill { DamageRadiu = Radius },
        "RangeAttack" => new BulletRangeAttack.Skill { DamageRadiu = Radius },
        "RangeAngle" => new BulletRangeAngle.Skill { DamageRadiu = 3.4f, Angle = 90 },
        "Region" => new BulletRegion.SKill { DamageRadiu = Radius },
        "RegionTime" => new BulletRegionTime.SKill { DamageRadiu = Radius, BulletLife = 1.5f, InTerval = 0.5f },
        "HolyLight" => new BulletHolyLight.ExtraData(Radius, null),
        "Calltofollow" => new BulletCalltofollow.SKill1 { Attack_Radiu = Radius, BulletLife = 1.8f },
        "Join" or "JoinLian" => 3.4f,
        "AttackLian" => near,
        "SummonFollow" => new BulletSummonFollow.ExtraData { DamageRadiu = 0.8f, InTerval = 0.6f, Actor = near },
        "SummonTogether" => new BulletSummonTogether.ExtraData { DamageRadiu = 1.2f, InTerval = 1, TogetherTime = 0.6f },
        _ => null,
    };
}
