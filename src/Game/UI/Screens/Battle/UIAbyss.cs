using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>The levels of the abyss that are open, with their masters and what they guard.</summary>
public class UIAbyss : UIBase
{
    const int Key = 2117;

    [Bound] UIHeroFigure _boss = null!;
    [Bound] Text _text_name = null!, _text_key = null!;
    [Bound] SceneObject _btn_left = null!, _btn_right = null!;
    [Bound] UIRewardNode _show = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    protected override void Started() => Listen(GUserDataItem.ItemEventKey(Key), Refresh);

    public override void Open(object? value)
    {
        base.Open(value);
        Refresh();
    }

    void Refresh()
    {
        if (!IsSelf) return;
        var abyss = Player.Data.Abyss;
        var row = Config.DAbyss.Info(abyss.Level);
        var boss = Config.DMonster.Info(row.Boss[0]);
        _boss.UpdatePuppet(boss.PrefabPath);
        _text_name.Content = $"{row.Wave}  {Config.DLanguage.GetString(row.Name)}";
        _show.ShowTip(row.Show);
        _btn_left.Active = abyss.Level > 1;
        _btn_right.Active = abyss.Level < abyss.MaxLevel;
        int keys = Player.DItem.ItemValue(Key);
        _text_key.Content = keys > 0 ? Config.DLanguage.GetStringFormat("abyss_key", $"{keys} / 1") : $"{keys}";
    }

    void OnClickTurn(int step)
    {
        Player.DAbyss.SetLevel(Player.Data.Abyss.Level + step);
        Refresh();
    }

    void OnClickRank() => FeatureDoor.Open(Window.Rank);

    void OnClickChallenge()
    {
        if (Player.DItem.ItemValue(Key) < 1) FeatureDoor.Tip("get_key");
        else UIManager.Instance.OpenUI(Window.HeroTeam, UserData.TeamType.AfissureAbyss);
    }
}
