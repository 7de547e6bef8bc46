using Mosslight.Engine;

/// <summary>A fighter of the arena: face, name and power. The button leads to his page, if he is a player.</summary>
public class ArenaFighter : Component
{
    [Bound] UIImageAdjust _icon = null!;
    [Bound] Text _name = null!, _power = null!;

    long uid;
    bool isBot;

    public void Show(Response.ArenaRankData fighter) =>
        Show(fighter.userID, fighter.isBot, fighter.avatar, fighter.nickname, fighter.teamPower);

    public void Show(long uid, bool isBot, string? avatar, string? nickname, int power)
    {
        (this.uid, this.isBot) = (uid, isBot);
        _icon.ShowFace(avatar);
        _name.Content = NameOf(nickname, isBot);
        UpdateTeamPower(power);
    }

    public void UpdateTeamPower(int power) => _power.Content = power.Grouped();

    /// <summary>The fighter's name as it is shown: a computer opponent's in the player's language, and "You" for a player without a name.</summary>
    public static string NameOf(string? nickname, bool isBot) => string.IsNullOrEmpty(nickname) ? GConfigData.Instance.DLanguage.GetString("ui_you")
        : PlayerWords.Plain(isBot ? GConfigData.Instance.DLanguage.GetString(nickname) : nickname);

    void OnInfoBtnClick() => Visit(uid, isBot);

    public static void Visit(long uid, bool isBot)
    {
        if (isBot) PlayerTip.Show("arena_player_info_tip");
        else UIAvatarPage.Show(uid);
    }
}
