using System.Globalization;
using Mosslight.Engine;

/// <summary>A past fight: the opponent, who won, and the points that it brought or cost.</summary>
public class UIArenaReportItem : Component
{
    [Bound] UILanguageTMP _text_result = null!;
    [Bound] Image _tag = null!;
    [Bound] Sprite _won = null!, _lost = null!;
    [Bound] ArenaFighter _fighter = null!;
    [Bound] Text _text_score_diff = null!;
    [Bound] Colour _gain, _loss;

    public void SetData(Response.ArenaBattleReportData report)
    {
        _text_result.SetKey(report.isWin ? "ui_finish_win" : "ui_finish_failure");
        _text_result.Refresh();
        _tag.Sprite = report.isWin ? _won : _lost;
        _fighter.Show(report.userID, report.isBot, report.avatar, report.nickname, report.teamPower);
        _text_score_diff.Content = report.scoreChange.ToString("+0;-0;+0", CultureInfo.InvariantCulture);
        _text_score_diff.Colour = report.scoreChange < 0 ? _loss : _gain;
    }
}
