namespace Mosslight.SelfPlay.Errands;

/// <summary>Fells trees or breaks ore: the heroes do it by themselves as soon as they stand near.</summary>
sealed class Gather(Person me)
{
    const float Near = 2.5f, LongestWork = 20;

    public void One(DataMapResourceType sort)
    {
        if (me.Eyes.Node(sort) is not { } node)
        {
            me.Hand.Wait(3); // until trees and ore have grown again
            return;
        }
        me.Diary.Tell($"gathers at {node.WorldPosition:F0}");
        if (me.Feet.GoTo(node.WorldPosition, Near, () => node.IsDie)) me.Until(() => node.IsDie || me.Eyes.IsTeamDown, LongestWork);
        me.Hand.Wait(0.5f); // the heroes pick up what falls
    }
}
