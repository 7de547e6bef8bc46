using System.Globalization;
using Mosslight.Engine;

/// <summary>What a fight against the guild's boss has brought.</summary>
public class UIGuildTrialFinish : GameBehaviour
{
    public sealed class FinishInfo
    {
        public int BoxCount;

        /// <summary>The player has them already.</summary>
        public List<DataReward> Rewards = [];
    }

    [Bound] SceneObject _node = null!, _node_back = null!;
    [Bound] ClipPlayer _ani_win = null!;
    [Bound] UIRewardNode _reward_node = null!;
    [Bound] SceneObject _not_reward_node = null!, _obj_new = null!;
    [Bound] Image _progress_damage_img = null!;
    [Bound] Text _damage_text = null!, _treasure_box_num_text = null!;

    /// <summary>Which window opens when the player is back on the map, if any.</summary>
    [Bound] bool _is_open_dungeonUI;
    [Bound] UIManager.UIName _ui_open_name;

    protected override void Started()
    {
        _ani_win.Completed += AnimationEvent;
        Listen<FinishInfo>(GEventKey.E_UI_GUILD_FINISH, Finish);
    }

    void Finish(FinishInfo info)
    {
        if (_node.Active) return;
        _node.Active = true;
        _node_back.Active = false;
        _treasure_box_num_text.Content = info.BoxCount.ToString(CultureInfo.InvariantCulture);
        var trial = GUserData.Instance.DGuildTrial;
        _obj_new.Active = trial.MyDamage < trial.CurrentDamage;
        UIGuildTrialMain.ShowDamage(_damage_text, _progress_damage_img);
        _not_reward_node.Active = info.Rewards.Count == 0;
        _reward_node.Object.Active = info.Rewards.Count > 0;
        _reward_node.ShowRewardTip(info.Rewards);
        _ani_win.Play("start");
        ZRAudio.Instance.PlayEffect(GAudioKey.E_WIN);
    }

    void AnimationEvent(string clip)
    {
        if (clip != "start") return;
        _ani_win.Play("loop");
        _node_back.Active = true;
    }

    void OnClickBack() => Back();

    /// <summary>To the map, and to where the player came from, unless his guild has sent him away meanwhile.</summary>
    public void Back()
    {
        var player = GUserData.Instance;
        player.CurrentTeamType = UserData.TeamType.World;
        var window = _ui_open_name;
        if (_is_open_dungeonUI && player.Data.GuildInfo.Id != 0) GSceneManager.Instance.NextLoadingActionOpenUI = () => UIManager.Instance.OpenUI(window);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
    }
}
