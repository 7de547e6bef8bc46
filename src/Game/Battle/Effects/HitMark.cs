using System.Numerics;
using Mosslight.Engine;

/// <summary>The flash where a hit lands. The same object serves for one hit after another.</summary>
public class HitMark : Component
{
    /// <summary>The weapon of poison, fire and wounds: they take health without a blow, and so leave no mark.</summary>
    public const string Nothing = "nothing";

    /// <summary>The scale of an ordinary hit's flash, small enough that an actor who takes many can still be seen.</summary>
    const float Plain = 0.75f;

    [Bound] Skeleton _spine_animation = null!;

    public Action<HitMark>? ActionEnd { get; set; }

    /// <param name="struckWith">The kind of weapon in the attacker's clip, or the name of a shot's drawing; empty for a plain blow.</param>
    public void Show(Vector2 at, bool isCritical, string struckWith)
    {
        string clip = isCritical ? "crit" : ClipOf(struckWith);
        float turn = Runtime.Clock.Random.NextSingle() * 2 - 1;
        Object.WorldPosition = at;
        Object.Scale = new(isCritical ? 1 : Plain);
        Object.Rotation = turn * (clip is "stab" or "claw" ? 25 : 180);
        Object.Active = true;
        _spine_animation.Play(clip, false);
    }

    static string ClipOf(string struckWith) => struckWith switch
    {
        "slash" or "whirl" or "blade_wave" or "p_axe" or "p_star" or "p_ring_blade" or "p_ring_blade_great" => "slash",
        "stab" or "pierce" or "sting" or "horn" or "peck" or "p_lance" or "p_night_blade" => "stab",
        "claw" or "bite" or "claw_swipe" => "claw",
        "p_arrow" or "p_arrow_fire" or "p_arrow_ice" or "p_quarrel" or "p_bolt_feather" => "arrow",
        "" or "blunt" or "hit" or "quake" or "quake_big" or "bash" or "whip" or "tentacles" or "charge" or "p_rock" => "blunt",
        _ => "magic",
    };

    protected override void Created() => _spine_animation.Completed += _ => ActionEnd?.Invoke(this);
}
