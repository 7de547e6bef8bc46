using Mosslight.Engine;
using Kind = DataDailyChallengeType;

/// <summary>One challenge of the day: the level to try, what it pays, and the attempts that are left.</summary>
public class UIChallengeInfo : UIBase
{
    [Bound] SceneObject Treasure = null!, Forest = null!, MineCave = null!;
    [Bound] Text _text_name = null!, _text_level = null!, _text_number = null!;
    [Bound] SceneObject _btn_left = null!, _btn_right = null!;
    [Bound] UIRewardItem _reward = null!;
    [Bound] Text _text_reward = null!;
    [Bound] Button _btn_start = null!;

    Kind _type;
    int _level = 1, _max_level = 1, _number = 1;

    static GUserData Player => GUserData.Instance;
    static GUserDataDailyChallenge Challenges => Player.DDailyChallenge;
    static GConfigData Config => GConfigData.Instance;
    string Title => $"challenge_type_{(int)_type}";

    public override void Open(object? value)
    {
        base.Open(value);
        if (value is not Kind type || IsComingBack && type == _type) return; // the level that the player has chosen stays
        _type = type;
        (Treasure.Active, Forest.Active, MineCave.Active) = (type == Kind.Treasure, type == Kind.Forest, type == Kind.MineCave);
        _text_name.Content = Config.DLanguage.GetString(Title);
        UpdateData();
        Ask();
    }

    public override void TimeHasPassed() => Ask();

    void Ask() => Challenges.UpdateData(() =>
    {
        if (this.Alive()) UpdateData();
    });

    void UpdateData()
    {
        if (Challenges.DCData(_type) is not { } state) return;
        (_level, _number) = (state.Level, state.Number);
        _max_level = Math.Min(state.MaxLevel, Config.DDailyChallenge.MaxLevel(_type));
        _text_number.Content = Config.DLanguage.GetStringFormat("challenge_times_today", _number);
        _btn_start.LooksOff = _number < 1;
        UpdateButtonState();
    }

    void UpdateButtonState()
    {
        _text_level.Content = $"{_level}";
        _btn_left.Active = _level > 1;
        _btn_right.Active = _level < _max_level;
        var reward = Config.DDailyChallenge.Info(_type, _level).DropDisplay[0];
        _reward.UpdateData(reward.type, 0);
        _text_reward.Content = "x" + reward.num.Short();
    }

    void OnClickLeft() => Turn(-1);
    void OnClickRight() => Turn(1);

    void Turn(int step)
    {
        _level += step;
        UpdateButtonState();
    }

    void OnClickStart()
    {
        if (_number < 1)
        {
            PlayerTip.Show("not_enough_times");
            return;
        }
        Player.CurrentDailyChallenge = new(_type, _level);
        Challenges.LevelUpdate(_type, _level);
        Player.CurrentDungeonName = Title;
        GSceneManager.Instance.LoadSceneAsync(_type switch
        {
            Kind.Forest => GSceneManager.SceneDungeonForest,
            Kind.MineCave => GSceneManager.SceneDungeonMineCave,
            _ => GSceneManager.SceneDungeonTreasure,
        });
    }
}
