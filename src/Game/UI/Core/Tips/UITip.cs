using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Short messages over everything else: a line of text, pictures that fly to where their count stands, lines of what was found, and the
/// bubble that explains an item. Events tell it what to show.
/// </summary>
public partial class UITip : GameBehaviour
{
    /// <summary>The most pictures that fly for one gain, however large the gain is.</summary>
    const int MostInBurst = 10;

    readonly Dictionary<DataItemFlyTarget, SceneObject> _dic_fly_targets = [];

    /// <summary>What was found during a dialogue or while a new hero was presented. It is shown afterwards.</summary>
    readonly Queue<GetInfo> found = [];

    readonly CoinSounds _coins = new();

    [Bound] SceneObject _node_tip = null!;
    [Bound] Text _text_tip = null!;
    [Bound] SceneObject _node_lock = null!;

    /// <summary>Seconds that a line of text stays.</summary>
    [Bound] float _time_show = 4;

    [Bound] FlyTarget[] FlyTargets = [];
    [Bound] NodePool<UIFlyNode> _fly_prefab = null!;
    [Bound] NodePool<UIFlyNode> _fly_prefab_low = null!;
    [Bound] NodePool<UIFlyMulNode> _fly_mul_prefab = null!;

    /// <summary>The lines that tell what was gained: on the map, and in front of an open window.</summary>
    [Bound] UIGetTips _found = null!, _found_in_front = null!;
    [Bound] UITipItemInfo _item_info = null!;

    protected override void Created()
    {
        foreach (var target in FlyTargets) AddFlyTarget(target);
        Listen<FlyTarget>(GEventKey.E_UI_TIP_ADD_FLY_TARGET, AddFlyTarget);
        Listen<string>(GEventKey.E_UI_TIP_SHOW, ShowTip);
        Listen(GEventKey.E_UI_TIP_LOCK, () => _node_lock.Active = true);
        Listen<FlyInfo>(GEventKey.E_UI_TIP_FLY, info => Fly(info, _fly_prefab));
        Listen<FlyInfo>(GEventKey.E_UI_TIP_FLY_LOW, info => Fly(info, _fly_prefab_low));
        Listen<FlyMulInfo>(GEventKey.E_UI_TIP_FLY_MUL, FlyMul);
        Listen<GetInfo>(GEventKey.E_UI_TIP_GET, GetTip);
        Listen(GEventKey.E_UI_TIP_GET_CLEAR, () =>
        {
            _found.Clear();
            _found_in_front.Clear();
        });
        Listen<ItemInfo>(GEventKey.E_UI_TIP_ITEM, _item_info.UpdateInfo);
    }

    void AddFlyTarget(FlyTarget target) => _dic_fly_targets[target.Type] = target.TargetRect;

    void ShowTip(string text)
    {
        if (text == "") return;
        _text_tip.Content = text;
        _node_lock.Active = false;
        _node_tip.Active = false; // so that a new text comes in with its motion again
        _node_tip.Active = true;
        CancelLater(HideTip);
        Later(HideTip, _time_show);
    }

    void HideTip() => _node_tip.Vanish();

    void Fly(FlyInfo info, NodePool<UIFlyNode> pool)
    {
        if (TargetIn(pool.Parent, info.Type) is not { } end)
        {
            info.CallBack?.Invoke(info.Value);
            return;
        }
        var node = pool.Take();
        node.ActionEnd ??= pool.Return;
        var begin = Runtime.Service<Cameras>().Main is { } camera
            ? ZRTool.WorldToLocal(new(info.PosBegin.X, info.PosBegin.Y), pool.Parent, camera) : end;
        node.InitData(GSpriteAtlas.Instance.Icon(info.Icon), begin, end, info.Value, info.CallBack + (_ => _coins.Ring()));
    }

    void FlyMul(FlyMulInfo info)
    {
        int count = Math.Min(info.Value, MostInBurst);
        if (count < 1) return;
        var burst = new Burst(info, count, _coins);
        if (TargetIn(_fly_mul_prefab.Parent, info.Type) is not { } end)
        {
            burst.Finish();
            return;
        }
        var begin = ZRTool.ScreenToLocal(new(info.PosBegin.X, info.PosBegin.Y), _fly_mul_prefab.Parent);
        var icon = GConfigData.Instance.DItem.IconSprite(info.ItemID);
        Post(GUserDataItem.ItemTextEventKey(info.ItemID), info.OriginValue); // the rest is still on its way
        for (int i = 0; i < count; i++)
        {
            var node = _fly_mul_prefab.Take();
            node.ActionEnd ??= _fly_mul_prefab.Return;
            node.InitData(icon, begin, end, burst.Arrive);
        }
    }

    /// <summary>The place to which pictures of this type fly, in the layer's own coordinates; null if there is none.</summary>
    Vector2? TargetIn(SceneObject layer, DataItemFlyTarget type)
    {
        if (!_dic_fly_targets.TryGetValue(type, out var target) || !target.Alive()) return null;
        return target.GetInParents<Canvas>() is { } canvas
            ? ZRTool.ScreenToLocal(canvas.ToScreen(target.WorldPosition), layer) : null;
    }

    void GetTip(GetInfo info)
    {
        if (info.Type == DataItemPromptType.None) return;
        if (IsLater) found.Enqueue(info);
        else ShowFound(info);
    }

    protected override void Step()
    {
        while (found.Count > 0 && !IsLater) ShowFound(found.Dequeue());
    }

    /// <summary>Whether finds have to wait, because somebody speaks or a new hero is presented.</summary>
    static bool IsLater => Speech.IsHeard || UIManager.IsInitialized && UIManager.Instance.CurrentUI() is UIHeroGet;

    void ShowFound(GetInfo info)
    {
        bool isBehindWindow = UIManager.IsInitialized && UIManager.Instance.CurrentUI() != null;
        (isBehindWindow ? _found_in_front : _found).Add(info);
    }

    /// <summary>The sound of coins that arrive. Each rings a little higher than the one before, however many bursts come at once.</summary>
    sealed class CoinSounds
    {
        /// <summary>The least seconds between two coin sounds, and the seconds of silence after which the sound starts low again.</summary>
        const double Apart = 0.05, Pause = 0.4;
        const float Volume = 0.4f, Rise = 0.03f, Highest = 1.5f;

        double heard = double.NegativeInfinity;
        int count;

        public void Ring()
        {
            double now = Runtime.Current.Clock.RealTime;
            if (now - heard < Apart) return;
            count = now - heard > Pause ? 0 : count + 1;
            heard = now;
            Runtime.Current.FindService<Sounds>()?.Play(GAudioKey.E_PICK_COIN, Volume, MathF.Min(Highest, 1 + Rise * count));
        }
    }

    /// <summary>Lets an item's count rise with every picture that arrives.</summary>
    sealed class Burst(FlyMulInfo info, int count, CoinSounds coins)
    {
        readonly int step = (info.EndValue - info.OriginValue) / count;
        int arrived;

        public void Arrive()
        {
            coins.Ring();
            if (++arrived < count) Post(GUserDataItem.ItemTextEventKey(info.ItemID), info.OriginValue + arrived * step);
            else Finish();
        }

        /// <summary>Ends the burst. The count now follows the bag again.</summary>
        public void Finish() => Post(GUserDataItem.ItemEventKey(info.ItemID));
    }
}
