using Mosslight.Engine;

/// <summary>The parts of Samoon that hurt while he whirls: his hands and his body, each with a trigger that follows it.</summary>
public class MonsterSkill1082_skill_2 : Component
{
    static readonly string[] bones = ["16", "03", "1"];

    readonly SkeletonBone?[] _bone_list = new SkeletonBone?[bones.Length];

    [Bound] Skeleton _spine_animation = null!;
    [Bound] MonsterTrigger[] _tra_list = [];

    public void Init(Action<GameActor> hit)
    {
        for (int i = 0; i < bones.Length; i++) _bone_list[i] = _spine_animation.FindBone(bones[i]);
        foreach (var trigger in _tra_list) trigger.TriggerEnter = hit;
        EnableShow(false);
    }

    public void EnableShow(bool isShow) => Object.Active = isShow;

    protected override void LateStep()
    {
        for (int i = 0; i < _tra_list.Length; i++)
            if (_bone_list[i] is { } bone) _tra_list[i].Object.WorldPosition = bone.WorldPosition;
    }
}
