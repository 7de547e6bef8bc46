using Mosslight.Engine;

/// <summary>The guilds, for players who have none: to be found, joined or founded.</summary>
public class GuildManagementUI : UIBase
{
    const int _limit = 10;

    [Bound] TextField _input_field = null!;
    [Bound] CellPool<UIGuildItem> _list_guild_item = null!;
    [Bound] ScrollView _scroll = null!;

    /// <summary>Shown when there is no guild to list.</summary>
    [Bound] SceneObject _none = null!;
    [Bound] SceneObject _btn_construction_guild = null!;

    /// <summary>Leaves out the guilds for which the player's level is too low.</summary>
    [Bound] Toggle _toggle_skip = null!;
    [Bound] GuildConstructUI _guild_construct_ui = null!;
    [Bound] GuildSelectFlagAndEmblemUI _guild_select_flag_embelm = null!;

    /// <summary>The last search for guilds.</summary>
    Request.GetGuildList _sought = new();

    static GUserData Player => GUserData.Instance;

    protected override void Started()
    {
        _guild_construct_ui.ChangeColours = _guild_select_flag_embelm.Open;
        Listen<bool>(GEventKey.E_GUILD_MANAGE_PAGE, isFounding =>
        {
            if (isFounding) OpenConstructionPage();
            else if (IsSelf) Close();
        });
        Listen<int>(GEventKey.E_GUILD_LET_IN, guild =>
        {
            if (UIManager.Instance.CurrentUI() == this) Player.DGuild.EnterAcceptedGuild(guild); // maybe it still waits for the list
        });
    }

    /// <summary>Shows the window as soon as the guilds are known.</summary>
    public override void Open(object? value) => List(null, false, () =>
    {
        base.Open(value);
        _guild_construct_ui.Hide();
        _guild_select_flag_embelm.Hide();
        ShowUnsought();
    }, Refused);

    /// <summary>Closes the window if the guilds could not be fetched. Though not shown yet, it would keep other windows from opening.</summary>
    void Refused()
    {
        if (this.Alive() && !IsSelf && UIManager.Instance.CurrentUI() == this) Close();
    }

    void Refresh() => List(null, false, ShowUnsought);

    /// <summary>Fetches the guilds again after a refused request, since the rows are out of date.</summary>
    void LookAgain() => List(_sought.name, _sought.filter, ShowAll);

    void BtnSearching()
    {
        if (_input_field.Value == "") PlayerTip.Show("guild_search_input_zero");
        else List(_input_field.Value, _toggle_skip.IsOn, () =>
        {
            UpdateItem();
            PlayerTip.Show("guild_search_result");
        });
    }

    void OnEnter(string _) => BtnSearching();

    /// <param name="name">None for all guilds.</param>
    /// <param name="filter">Whether to leave out guilds that the player can't join.</param>
    void List(string? name, bool filter, System.Action then, System.Action? failed = null)
    {
        _sought = new() { name = name, filter = filter, page = 1, limit = _limit };
        Player.DGuild.GetGuildListData(_sought, () =>
        {
            if (this.Alive() && !LateAnswers.Instance.AreBeingHandled) then();
        }, failed);
    }

    /// <summary>Shows guilds of any name, and clears the word that was sought before.</summary>
    void ShowUnsought()
    {
        _input_field.Value = "";
        ShowAll();
    }

    void ShowAll()
    {
        _btn_construction_guild.Active = Player.Data.GuildInfo.Id == 0;
        UpdateItem();
    }

    void OnlyShowSuitGuild(bool _) => UpdateItem();

    void UpdateItem()
    {
        var guilds = Player.DGuild.Guild_List_Datas.list ?? [];
        if (_toggle_skip.IsOn) guilds = guilds.FindAll(static guild => Player.DPlayer.Level >= guild.joinLv);
        _list_guild_item.Show(guilds, (row, guild) =>
        {
            row.ActionRefused = LookAgain;
            row.Init(guild);
        });
        _none.Active = guilds.Count == 0;
        _scroll.VerticalPosition = 1;
    }

    void OpenConstructionPage() => _guild_construct_ui.Open();
}
