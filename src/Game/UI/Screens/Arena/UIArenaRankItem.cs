using Mosslight.Engine;

/// <summary>A place in the arena's ranking.</summary>
public class UIArenaRankItem : Component
{
    const int LastPlace = 100;

    [Bound] Text _text_rank = null!, _score = null!;
    [Bound] ArenaFighter _fighter = null!;

    public void SetData(int rank, Response.ArenaRankData entry)
    {
        _text_rank.Content = rank is >= 1 and <= LastPlace ? $"{rank}" : GConfigData.Instance.DLanguage.GetString("arena_rank_out_list");
        _fighter.Show(entry);
        _score.Content = entry.score.Grouped();
    }

    public void UpdateTeamPower(int power) => _fighter.UpdateTeamPower(power);
}
