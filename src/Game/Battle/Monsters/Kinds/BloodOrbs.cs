using System.Numerics;
using Mosslight.Engine;

/// <summary>Orbs of drained life. They rise over the victims and then fly to the monster that drained them.</summary>
public sealed class BloodOrbs(Template orb, float height)
{
    sealed class Orb(SceneObject picture, Vector2 from)
    {
        public readonly SceneObject Picture = picture;
        public readonly Vector2 From = from;
        public float ReturnTime;
        public bool IsBack;
    }

    const float Arrived = 0.3f;

    readonly List<Orb> orbs = [];
    Vector2 target;
    float speed, time;
    bool isRising;

    /// <summary>Called for each orb that has reached the monster.</summary>
    public System.Action? Back { get; set; }

    /// <summary>Called after the last orb has reached the monster.</summary>
    public System.Action? AllBack { get; set; }

    /// <summary>Removes all earlier orbs. Those that are added next fly to this point.</summary>
    public void Begin(Vector2 to, float orbSpeed)
    {
        Clear();
        (target, speed, time, isRising) = (to, orbSpeed, 0, true);
    }

    public void Add(Vector2 from)
    {
        var picture = orb.Copy(EffectManager.Instance.Object);
        picture.WorldPosition = from;
        orbs.Add(new(picture, from));
    }

    public void Clear()
    {
        foreach (var o in orbs) o.Picture.Destroy();
        orbs.Clear();
    }

    public void Step(float seconds)
    {
        if (orbs.Count == 0) return;
        time += seconds;
        if (isRising) Rise();
        else Return();
    }

    void Rise()
    {
        float share = Math.Min(1, time * speed / height);
        foreach (var o in orbs) o.Picture.WorldPosition = o.From + new Vector2(0, share * height);
        if (share < 1) return;
        (isRising, time) = (false, 0);
        foreach (var o in orbs)
        {
            o.ReturnTime = Vector2.Distance(o.Picture.WorldPosition, target) / speed;
            o.Picture.GetInChildren<Skeleton>()!.Play("effect_2", true);
        }
    }

    void Return()
    {
        for (int i = 0; i < orbs.Count; i++)
        {
            var o = orbs[i];
            if (o.IsBack) continue;
            if (Vector2.Distance(o.Picture.WorldPosition, target) > Arrived)
                o.Picture.WorldPosition = Vector2.Lerp(o.Picture.WorldPosition, target, Math.Min(1, time / o.ReturnTime));
            else
            {
                o.IsBack = true;
                o.Picture.Active = false;
                Back?.Invoke();
            }
        }
        if (!orbs.TrueForAll(o => o.IsBack)) return;
        Clear();
        AllBack?.Invoke();
    }
}
