using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// The result screen of a fight against a boss who cannot fall, in which only the damage counts. It leads back to the map and to the window
/// of the trial.
/// </summary>
/// <param name="finished">The event that brings the <see cref="FinishInfo"/>.</param>
public abstract class TrialResult(EventKey<TrialResult.FinishInfo> finished) : GameBehaviour
{
    public sealed class FinishInfo
    {
        public int BoxCount;

        /// <summary>The rewards, which the player has already.</summary>
        public List<DataReward> Rewards = [];
    }

    [Bound] SceneObject _node = null!, _node_back = null!;
    [Bound] ClipPlayer _ani_win = null!;
    [Bound] UIRewardNode _reward_node = null!;
    [Bound] SceneObject _not_reward_node = null!, _obj_new = null!;
    [Bound] Text _damage_text = null!, _treasure_box_num_text = null!;

    /// <summary>Whether <see cref="_ui_open_name"/> opens when the player is back on the map.</summary>
    [Bound] bool _is_open_dungeonUI;
    [Bound] UIManager.UIName _ui_open_name;

    public bool IsShown => _node.Active;

    /// <summary>Writes the damage of the fight that has ended.</summary>
    /// <returns>Whether the player has never done as much before.</returns>
    protected abstract bool ShowDamage(Text text);

    /// <summary>The value that is passed to the window of the trial.</summary>
    protected virtual object? WindowValue => null;

    /// <summary>Whether the player may still go to the window of the trial.</summary>
    protected virtual bool CanOpenTrialWindow => true;

    protected override void Started()
    {
        _ani_win.Completed += AnimationEvent;
        Listen<FinishInfo>(finished, info =>
        {
            Post(GEventKey.E_UI_TIP_GET_CLEAR);
            BattleMode.AfterFall(this, () => Finish(info));
        });
    }

    void Finish(FinishInfo info)
    {
        if (IsShown) return;
        _node.Active = true;
        _node_back.Active = false;
        _treasure_box_num_text.Content = info.BoxCount.ToString(CultureInfo.InvariantCulture);
        _obj_new.Active = ShowDamage(_damage_text);
        _not_reward_node.Active = info.Rewards.Count == 0;
        _reward_node.Object.Active = info.Rewards.Count > 0;
        _reward_node.ShowRewardTip(info.Rewards, isTaken: true);
        _ani_win.Play("start");
        ZRAudio.Instance.PlayJingle(GAudioKey.E_WIN);
    }

    void AnimationEvent(string clip)
    {
        if (clip != "start") return;
        _ani_win.Play("loop");
        _node_back.Active = true;
    }

    public void OnClickBack() => Back();

    public void Back()
    {
        var (window, value) = (_ui_open_name, WindowValue);
        if (_is_open_dungeonUI && CanOpenTrialWindow) GSceneManager.Instance.NextLoadingActionOpenUI = () => UIManager.Instance.OpenUI(window, value);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
    }
}
