using Mosslight.Engine;

/// <summary>
/// What the screen shows during a vigil: the wave, the goddess' level, heroes who offer their help, and the result of an endless vigil.
/// </summary>
public class UIDungeonGoddessDefense : Component
{
    [Bound] Text _text_wave = null!, _text_level = null!, _text_next_wave = null!;
    [Bound] Image _exp = null!;
    [Bound] SceneObject _node_cd = null!, _node_cards = null!, _node_endless = null!;
    [Bound] UIDungeonGoddessDefenseCard[] _hero_cards = [];
    [Bound] Text _text_cards = null!, _text_endless = null!;

    /// <summary>Called when the player has chosen a hero.</summary>
    public System.Action? ActionHeroSelect;

    protected override void Created()
    {
        foreach (var card in _hero_cards) card.ActionClick = ClickCard;
        _node_cards.Active = _node_endless.Active = false;
    }

    public void UpdateWave(int wave, int last) => _text_wave.Content = Say("goddess_wave_1", wave, last);
    public void UpdateEndlessWave(int wave) => _text_wave.Content = Say("goddess_wave_2", wave);
    public void UpdateLevel(int level)
    {
        _text_level.Content = Say("goddess_lv", level);
        _text_cards.Content = Say("goddess_risen", level);
    }

    public void UpdateLevelExp(int current, int max) => _exp.Share = current / (float)Math.Max(1, max);
    public void UpdateCD(float seconds) => _text_next_wave.Content = Say("next_wave", (int)MathF.Ceiling(seconds));
    public void ShowCDText(bool isShown) => _node_cd.Active = isShown;

    static string Say(string key, params object[] values) => GConfigData.Instance.DLanguage.GetStringFormat(key, values);

    /// <summary>Offers heroes to choose from. There may be fewer of them than cards.</summary>
    public void ShowHeros(List<int> heroes)
    {
        _node_cards.Appear();
        for (int i = 0; i < _hero_cards.Length; i++)
        {
            _hero_cards[i].Object.Active = i < heroes.Count;
            if (i < heroes.Count) _hero_cards[i].InitData(heroes[i]);
        }
    }

    public void HideHeros() => _node_cards.Active = false;

    void ClickCard(int hero)
    {
        if (!_node_cards.Active) return;
        HideHeros();
        RoleManager.Instance.AddHero(hero);
        ActionHeroSelect?.Invoke();
    }

    public void ShowEndlessEnd(int waves, float time)
    {
        GUserData.Instance.DGoddessDefense.GoddessDefenseEndlessPass(waves, time);
        _text_endless.Content = $"{waves}";
        BattleMode.AfterFall(this, _node_endless.Appear);
    }

    void OnClickEnd()
    {
        GSceneManager.Instance.NextLoadingActionOpenUI = static () => UIManager.Instance.OpenUI(UIManager.UIName.GoddessDefense);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
    }
}
