using Mosslight.Engine;

/// <summary>An opponent in the arena, with the button to fight him or, if he is much weaker, to win without a fight.</summary>
public class UIArenaChallengeItem : Component
{
    /// <summary>How many times the opponent's team power the player's team needs to win without a fight.</summary>
    const float Superior = 1.5f;

    [Bound] ArenaFighter _fighter = null!;
    [Bound] Text _score = null!;
    [Bound] SceneObject _btn_challenge = null!, _btn_crush = null!;

    /// <summary>The opponent's team power, in the colour that tells whether his team is weaker or stronger than the player's.</summary>
    [Bound] Text _power = null!;
    [Bound] Colour _weaker, _stronger;

    Response.ArenaRankData _opponent = null!;
    UIArenaChallenge _panel = null!;

    public void SetData(Response.ArenaRankData opponent, UIArenaChallenge panel)
    {
        (_opponent, _panel) = (opponent, panel);
        _fighter.Show(opponent);
        _score.Content = opponent.score.Grouped();
        int ownPower = GUserData.Instance.DArena.MyRankData?.teamPower ?? 0;
        if (ownPower > 0) _power.Colour = opponent.teamPower > ownPower ? _stronger : _weaker;
        bool isWeak = opponent.teamPower * Superior <= ownPower;
        _btn_crush.Active = isWeak;
        _btn_challenge.Active = !isWeak;
    }

    void OnChallengeBtnClick() => _panel.OnChallengeBtnClick(_opponent);
    void OnCrushBtnClick() => _panel.OnCrushBtnClick(_opponent);
}
