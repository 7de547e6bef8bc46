using Mosslight.Engine;

/// <summary>
/// The sounds of a fight: weapons when they are swung, bodies when they are hit. Magic has its sounds in the clips of its drawings, as
/// events named "Audio".
/// </summary>
public static class BattleSounds
{
    const float BodyVolume = 0.7f;

    /// <summary>The sound of each kind of weapon, by the name that the events of actors' clips use for it.</summary>
    static readonly Dictionary<string, string> weapons = new()
    {
        ["slash"] = "attack_swing", ["whirl"] = "attack_swing", ["blade_wave"] = "attack_swing", ["whip"] = "attack_swing",
        ["tentacles"] = "attack_swing", ["stab"] = "attack_thrust", ["pierce"] = "attack_thrust", ["sting"] = "attack_thrust",
        ["horn"] = "attack_thrust", ["claw"] = "attack_claw", ["bite"] = "attack_claw", ["peck"] = "attack_claw",
        ["charge"] = "attack_hammer", ["blunt"] = "attack_hammer", ["bash"] = "attack_hammer", ["quake"] = "attack_hammer",
        ["arrow"] = "attack_bow", ["volley"] = "attack_bow", ["shot"] = "attack_gun", ["throw"] = "attack_throw",
        ["seed"] = "attack_throw", ["spit"] = "attack_throw", ["drop"] = "attack_throw", ["web"] = "attack_throw",
        ["web_field"] = "attack_throw",
        ["note"] = "attack_strum", ["song"] = "attack_strum", ["bolt"] = "attack_staff", ["orb"] = "attack_staff",
        ["star_bolt"] = "attack_staff", ["gust"] = "attack_staff", ["spore"] = "attack_staff", ["ice_bolt"] = "magic_ice",
        ["ice_ball"] = "magic_ice", ["shards"] = "magic_ice", ["fire"] = "magic_fire", ["lava_wave"] = "magic_fire",
        ["breath"] = "magic_fire", ["thunder"] = "magic_thunder", ["bolt_line"] = "magic_thunder", ["beam"] = "magic_thunder",
        ["curse"] = "magic_poison", ["spore_ring"] = "magic_poison", ["aura"] = "magic_shield", ["cheer"] = "magic_shield",
        ["blast"] = GAudioKey.E_HIT_BOOM2, ["quake_big"] = GAudioKey.E_HIT_BOOM2, ["burst_up"] = GAudioKey.E_HIT_BOOM2,
        ["judgement"] = GAudioKey.E_HIT_BOOM2, ["rockfall"] = GAudioKey.E_HIT_BOOM2, ["spikes"] = GAudioKey.E_HIT_BOOM2,
        ["vortex"] = GAudioKey.E_HIT_BOOM2,
    };

    /// <summary>The sounds of hits on bodies that are not flesh, by the name of the sound with which such an actor dies.</summary>
    static readonly Dictionary<string, string> bodies = new()
    {
        ["die_slime"] = "hit_slime", ["die_tentacle"] = "hit_slime", ["die_golem"] = "hit_stone", ["die_beetle"] = "hit_stone",
        ["die_plant"] = "hit_wood", ["die_shroom"] = "hit_wood",
    };

    /// <summary>Plays the sounds that the clips of a drawing name in their events.</summary>
    public static void Follow(Skeleton drawing) => drawing.Event += static e =>
    {
        if (e.Name == "Audio") ZRAudio.Instance.PlayVaried(e.Text);
    };

    public static void Swing(string struckWith)
    {
        if (weapons.TryGetValue(struckWith, out string? sound)) ZRAudio.Instance.PlayVaried(sound);
    }

    public static void Hit(string deathSound) => ZRAudio.Instance.PlayVaried(bodies.GetValueOrDefault(deathSound, "hit_flesh"), BodyVolume);
}
