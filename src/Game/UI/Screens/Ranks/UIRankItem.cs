using Mosslight.Engine;

/// <summary>A place in a ranking and who holds it.</summary>
public class UIRankItem : Component
{
    /// <summary>The medals of the first places.</summary>
    [Bound] SceneObject[] _node_ranks = [];
    [Bound] Text _text_rank = null!, _rank_value = null!, _name = null!, _rank_time = null!;
    [Bound] UIImageAdjust _icon = null!;
    [Bound] Image _image_bg = null!;
    [Bound] Sprite _bg_self = null!, _bg_other = null!;

    public void UpdataData(Response.RankItem entry, bool isSelf, string scoreKey)
    {
        for (int i = 0; i < _node_ranks.Length; i++) _node_ranks[i].Active = entry.Rank == i + 1;
        _text_rank.Content = entry.Rank is >= 1 and <= RankText.Medals ? "" : RankText.Place(entry.Rank);
        _rank_value.Content = GConfigData.Instance.DLanguage.GetStringFormat(scoreKey, entry.Score.Grouped());
        _name.Content = PlayerWords.Plain(entry.ScreenName);
        _rank_time.Content = ZRTool.TimeTextFullMinute(entry.Time);
        _icon.ShowFace($"{entry.Leader}");
        _image_bg.Sprite = isSelf ? _bg_self : _bg_other;
    }
}
