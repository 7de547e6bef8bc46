using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A place where trees or ore veins stand and grow again.
/// <code>
/// &lt;MapResourceCreator InstanceIndex="1101"&gt;&lt;mapResourceInfo ID="11" Position="-1 0" /&gt;&lt;/MapResourceCreator&gt;
/// </code>
/// </summary>
public class MapResourceCreator : GameBehaviour
{
    public sealed class MapResourceInfo
    {
        [Bound] public int ID { get; set; }

        /// <summary>The place of the tree or vein, seen from the spawn point.</summary>
        [Bound] public Vector2 Position { get; set; }
    }

    /// <param name="Time">When the tree or vein grows again, in seconds of the device's own clock.</param>
    readonly record struct ReviveInfo(int Time, MapResourceCon Obj);

    const int CheckEvery = 30;

    readonly List<ReviveInfo> _revive_obj = [];
    readonly List<MapResourceCon> _resources = [];

    [Bound] List<MapResourceInfo> _infos = [];
    [Bound] bool _is_revive = true;
    [Bound] int _time_revive = 10;

    int run;

    /// <summary>
    /// The number of this spawn point. No other one has it, not even one for monsters. With 0,
    /// all trees and veins stand again when the scene is loaded anew.
    /// </summary>
    [Bound] public int InstanceIndex { get; set; }

    public bool IsHasLive { get; private set; }
    public bool IsInit { get; private set; }
    public bool IsInFog { get; private set; }

    /// <summary>Called when nothing is left to gather.</summary>
    public Action<MapResourceCreator>? ActionClearResource { get; set; }

    protected override void Shown()
    {
        if (IsInit) return;
        for (int i = Object.ChildCount - 1; i >= 0; i--) Object.Child(i).Destroy();
        _resources.Clear();
        _revive_obj.Clear();
        Run(InitResources(++run));
    }

    IEnumerator<Wait> InitResources(int current)
    {
        yield return Wait.Until(static () => GConfigData.Instance.DMapResource.DicData.Count > 0);
        for (int i = 0; i < _infos.Count; i++) Add(i + 1, _infos[i], current);
        yield return Wait.Until(() => _resources.Count == _infos.Count);
        IsHasLive = IsInit = true;
    }

    void Add(int number, MapResourceInfo info, int current)
    {
        var row = GConfigData.Instance.DMapResource.Info(info.ID);
        GAAAssetUtil.Instance.Prefab(row.PrefabPath, template =>
        {
            if (current != run || !this.Alive()) return; // hidden and shown again meanwhile
            var node = template.Copy<MapResourceCon>(Object);
            node.Init(row, Object.WorldPosition + info.Position);
            node.IsInFog = IsInFog;
            node.InstanceIndex = number;
            node.OnDie = NodeDie;
            _resources.Add(node);
            if (!_is_revive || !GUserData.Instance.ActorReviveTimeGet(InstanceIndex, number, out int time)) return;
            _revive_obj.Add(new(time, node));
            node.DoDie();
        });
    }

    /// <summary>Keeps the trees and veins that are broken from now on from growing again.</summary>
    public void DisableRevive() => _is_revive = false;

    public void InFog() => SetFog(true);
    public void OutFog() => SetFog(false);

    void SetFog(bool isInFog)
    {
        IsInFog = isInFog;
        foreach (var node in _resources) node.IsInFog = isInFog;
    }

    void NodeDie(MapResourceCon node)
    {
        if (_is_revive)
        {
            int time = ZRTool.TimeSecondInt() + _time_revive;
            _revive_obj.Add(new(time, node));
            Enabled = true;
            GUserData.Instance.ActorReviveTimeAdd(InstanceIndex, node.InstanceIndex, time);
        }
        IsHasLive = _resources.Exists(static other => !other.IsDie);
        if (!IsHasLive) ActionClearResource?.Invoke(this);
    }

    protected override void Step()
    {
        if (IsInit && _revive_obj.Count == 0) Enabled = false; // until something is broken
        else if (Runtime.Clock.Frame % CheckEvery == 0 && !Speech.IsHeard) ReviveDue(); // no tree grows over heroes who stand still and speak
    }

    void ReviveDue()
    {
        for (int i = _revive_obj.Count - 1; i >= 0; i--)
        {
            var (time, node) = _revive_obj[i];
            if (!ZRTool.HasCome(time, _time_revive)) continue;
            GUserData.Instance.ActorReviveTimeDelete(InstanceIndex, node.InstanceIndex);
            node.Revive();
            _revive_obj.RemoveAt(i);
        }
    }
}
