using Mosslight.Engine;

/// <summary>The rewards for a range of places in a ranking.</summary>
public class UIRankRewardItem : Component
{
    [Bound] SceneObject[] _node_rank3 = [];
    [Bound] Text _text_rank = null!;
    [Bound] UIRewardNode _reward_content = null!;
    [Bound] Image _image_bg = null!;
    [Bound] Sprite _bg_normal = null!, _bg_self = null!;
    [Bound] SceneObject _node_self = null!;

    public void UpdateData(DataRankRewardItem band, int ownRank)
    {
        int first = band.Rank[0], last = band.Rank[^1];
        bool isMedal = first == last && first <= RankText.Medals;
        for (int i = 0; i < _node_rank3.Length; i++) _node_rank3[i].Active = isMedal && i + 1 == first;
        _text_rank.Content = isMedal ? "" : RankText.Band(first, last);
        bool isSelf = first <= ownRank && ownRank <= last;
        _image_bg.Sprite = isSelf ? _bg_self : _bg_normal;
        _node_self.Active = isSelf;
        _reward_content.ShowRewardTip(band.Reward);
    }
}
