using Mosslight.Engine;

/// <summary>
/// The layers of a battle's colliders; templates give them as numbers. Whoever changes sides changes the layer, too: scrolls and allies
/// look for their foes only on the monsters'.
/// </summary>
public static class BattleLayers
{
    public const int Role = 8, Monster = 9, Resource = 10, Bullet = 11;

    /// <summary>The layer of regions and villages, and of the colliders that find where the team is. Actors and bullets never touch them.</summary>
    public const int Map = 12;

    /// <summary>The layer of obstacles that stop a monster's beam.</summary>
    public const int Cover = 13;

    /// <summary>
    /// Switches off contacts between actors and between bullets. Actors find each other by searches, and only bullets need to be told of a
    /// touch.
    /// </summary>
    public static void Prepare(PhysicsWorld physics)
    {
        for (int a = Role; a <= Resource; a++)
            for (int b = a; b <= Resource; b++) physics.Layers[a, b] = false;
        physics.Layers[Bullet, Bullet] = false;
        for (int other = 0; other < Map; other++) physics.Layers[other, Map] = false;
    }

    public static int Mask(int layer) => 1 << layer;
}
