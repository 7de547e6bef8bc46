using System.Numerics;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Goes where a sort of monster lives, and stands near it until it is beaten.</summary>
sealed class Hunt(Person me)
{
    /// <summary>The distance from which the heroes see a monster and fight it by themselves.</summary>
    const float Near = 3.5f;

    const float LongestFight = 90, Quiet = 2, Glance = 0.25f;

    /// <summary>Looks for one monster and fights it.</summary>
    /// <param name="home">Where such monsters live, if none is in sight.</param>
    public void One(Predicate<MonsterCon> prey, Vector2 home)
    {
        Recover();
        if (me.Eyes.Monster(prey) is not { } monster)
        {
            if (Vector2.Distance(me.Eyes.Place, home) > 3) me.Feet.GoTo(home, 2, () => me.Eyes.Monster(prey) != null);
            else me.Hand.Wait(2);
            return;
        }
        me.Diary.Tell($"hunts {monster.ConfigID} at {monster.WorldPosition:F0}");
        if (!me.Feet.GoTo(monster.WorldPosition, Near, () => monster.IsDie)) return;
        // A lord who speaks up before the fight wants to be heard first.
        for (float calm = 0, fought = 0; calm < Quiet && fought < LongestFight && !monster.IsDie && !me.Eyes.IsTeamDown && me.Hand.CanTap("TaskMain"); fought += Glance)
        {
            me.Hand.Wait(Glance);
            calm = me.Eyes.Monster(_ => true, 7) == null ? calm + Glance : 0;
        }
    }

    /// <summary>Waits until fallen heroes have got up again, as a careful player does.</summary>
    void Recover()
    {
        for (float waited = 0; waited < 25 && me.Eyes.Fallen > 0 && me.Eyes.Monster(_ => true, 8) == null; waited++) me.Hand.Wait(1);
    }
}
