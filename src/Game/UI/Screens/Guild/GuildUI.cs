using System.Globalization;
using Mosslight.Engine;
using Job = UserData.GuildJob;
using Window = UIManager.UIName;

/// <summary>
/// The main window of the player's guild, over the hall in which its members walk. Its panels show the members, the requests, the sign-in
/// and the settings; what the player may do follows his rank, which may change at any time.
/// </summary>
public class GuildUI : UIBase
{
    const float Patience = 0.1f;

    /// <summary>Seconds for which a player can read that he was sent away, or that the guild was closed, before he finds himself elsewhere.</summary>
    const float ReadingTime = 1.5f;

    [Bound] GuildFlag _flag = null!;
    [Bound] Text _name = null!, _level = null!, _progress = null!, _contribution = null!, _menber = null!;
    [Bound] Image _fill = null!;

    [Bound] SceneObject _btn_apply = null!, _node_waiting = null!;
    [Bound] Text _text_waiting = null!;

    /// <summary>The menu for the guild as a whole, with its buttons to leave, to disband and to change the guild.</summary>
    [Bound] SceneObject _btn_group = null!, _btn_quit_guild = null!, _btn_disband_guild = null!, _btn_set_info_guild = null!;
    [Bound] Button _btn_sign = null!;
    [Bound] SceneObject _node_red_dot_guild = null!;

    [Bound] GuildHallUI _hall = null!;
    [Bound] GuildmenberApplyUI _menber_apply = null!;
    [Bound] GuildSignRewardUI _sign = null!;
    [Bound] GuildSettingUI _setting = null!;
    [Bound] GuildSelectFlagAndEmblemUI _select_flag = null!;

    /// <summary>The panels, of which one may lie over the window.</summary>
    GuildPanel[] Panels => [_hall, _menber_apply, _sign, _setting, _select_flag];

    /// <summary>Whether a panel is open. Without one, the player walks about in the hall behind the window.</summary>
    public override bool IsCovering => Array.Exists(Panels, static panel => panel.IsOpen);

    static GUserDataGuild Guild => GUserData.Instance.DGuild;
    static Job Rank => (Job)(Guild.GuildSelfMenberInfo?.role ?? (int)Job.Menber);

    protected override void Started()
    {
        _setting.ChangeColours = _select_flag.Open;
        Listen(GEventKey.E_GUILD_UPDATE_UI, UpdateInfo);
        Listen(GEventKey.E_GUILD_UPDATE_SIGN, UpdateInfo);
        Listen(GEventKey.E_GUILD_UPDATE_MENBER_INFO, UpdateInfo);
        Listen(GEventKey.E_GUILD_UPDATE_MENBER_APPLY_INFO, CountRequests);
        Listen(GEventKey.E_GUILD_PAGE_OPEN, () => Leave(ReadingTime));
    }

    /// <summary>Asks the server for the guild's data, and shows the window when they have come.</summary>
    public override void Open(object? value)
    {
        CloseOtherPage();
        Guild.EnterGuildHall(() =>
        {
            if (!this.Alive() || LateAnswers.Instance.AreBeingHandled) return;
            base.Open(value);
            UpdateInfo();
            CountRequests();
        }, failed: BackMainScene);
    }

    void CloseOtherPage()
    {
        foreach (var panel in Panels) panel.Hide();
        HideBtnGroup();
    }

    void UpdateInfo()
    {
        if (!this.Alive() || Guild.Guild_Enter_Hall.guildInfo is not { } guild) return;
        _flag.Show(guild.flag, guild.emblem);
        _name.Content = PlayerWords.Plain(guild.name);
        _level.Content = GConfigData.Instance.DLanguage.GetStringFormat("ui_guild_level", guild.level);
        GuildProgress.Of(guild.level, guild.exp).Show(_fill, _progress);
        _contribution.Content = guild.contribution.Grouped();
        _menber.Content = Guild.MemberCount;

        _btn_apply.Active = Rank != Job.Menber;
        _btn_set_info_guild.Active = Rank != Job.Menber;
        _btn_quit_guild.Active = Rank != Job.President;
        _btn_disband_guild.Active = Rank == Job.President;
        if (Rank == Job.Menber)
            foreach (var panel in (ReadOnlySpan<GuildPanel>)[_menber_apply, _setting, _select_flag]) panel.Hide();

        bool canSign = Guild.Guild_Enter_Hall.canSign;
        _btn_sign.LooksOff = !canSign;
        _node_red_dot_guild.Active = canSign;
    }

    /// <summary>Shows how many players have applied, if the player may let them in.</summary>
    void CountRequests()
    {
        _node_waiting.Active = false;
        if (Rank == Job.Menber) return;
        Guild.CountApplicants(count =>
        {
            if (!this.Alive()) return;
            _node_waiting.Active = count > 0;
            _text_waiting.Content = count.ToString(CultureInfo.InvariantCulture);
        });
    }

    /// <summary>Opens the list of members and fetches them anew: the others may have signed in since the hall was entered.</summary>
    void OpenGuildHallUI()
    {
        _hall.Open();
        Guild.FetchOwnHallQuietly();
    }

    void OpenMenberApplyUI() => _menber_apply.Open();
    void OnClickSign() => _sign.Open();
    void OpenGuildTrialUI() => UIManager.Instance.OpenUI(Window.GuildTrial, mode: UIManager.UIOpenMode.Add);
    void OnClickGuildShop() => UIManager.Instance.OpenUI(Window.EasyShop, DataShopType.GuildShop, UIManager.UIOpenMode.Add);

    void OpenBtnGroup() => _btn_group.Active = true;
    void HideBtnGroup() => _btn_group.Active = false;

    /// <summary>Opens the settings as they are now: another officer may have changed them since the hall was entered.</summary>
    void OpenBtnSet()
    {
        HideBtnGroup();
        Guild.EnterGuildHall(() =>
        {
            if (this.Alive() && !LateAnswers.Instance.AreBeingHandled) _setting.Open();
        });
    }

    void QuitGuild() => Ask("guild_quit_confirm", Guild.GuildQuit);
    void DisbandGuild() => Ask("guild_disband_confirm", Guild.GuildDisband);

    void Ask(string question, Action<System.Action?> request)
    {
        var language = GConfigData.Instance.DLanguage;
        Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
        {
            Title = language.GetString("text_tip"), Content = language.GetString(question),
            ActionConfirm = UIConfirm.IfYes(() =>
            {
                HideBtnGroup();
                request(() => Leave(0));
            }),
        });
    }

    /// <summary>Leads a player who has left his guild, or was sent away, to the list of all guilds.</summary>
    /// <param name="delay">Seconds for which he still stays.</param>
    void Leave(float delay)
    {
        GUserData.Instance.Data.GuildInfo.Id = 0;
        if (!this.Alive()) return; // the player is in another scene already
        GSceneManager.Instance.NextLoadingActionOpenUI = static () => Post(GEventKey.E_GUILD_PAGE_OPEN);
        Later(BackMainScene, delay); // the hall is closed to him, whether or not he has waited for the answer
    }

    /// <summary>Leaves the hall. It is a scene of its own, and its window closes with it.</summary>
    public override void OnClickClose() => BackMainScene();

    /// <summary>Leads back to the map. While the hall is still loading, this waits.</summary>
    void BackMainScene()
    {
        if (GSceneManager.Instance.IsInLoad) Later(BackMainScene, Patience);
        else GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
    }
}
