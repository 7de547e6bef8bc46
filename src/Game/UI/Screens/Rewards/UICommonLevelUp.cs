using Mosslight.Engine;

/// <summary>Celebrates a new level of the alchemy pot or the like: the number, what it brings, and what can be had from now on.</summary>
public class UICommonLevelUp : UIBase
{
    public sealed class CommonLevelUpParam
    {
        /// <summary>The name of the title's template.</summary>
        public string TitleSpineName = "LevelUpTitle";

        /// <summary>The title over the rewards.</summary>
        public string GainText = "";
        public int Level;
        public List<string> DescList = [];

        /// <summary>The items shown as rewards.</summary>
        public List<int> RewardList = [];
    }

    /// <summary>Seconds from the appearance of one line to that of the next.</summary>
    const float LineTime = 0.8f;

    readonly Dictionary<string, SceneObject> _dict_prefabName_spine = [];

    [Bound] SceneObject _node_title_spine_parent = null!;
    [Bound] Text _text_level = null!;
    [Bound] CellPool<Text> _text_desc_template = null!;
    [Bound] UICommonLevelUpRewardView _node_reward_view = null!;
    [Bound] SceneObject _btn_close = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        if (value is not CommonLevelUpParam param)
        {
            EnableShow(false);
            return;
        }
        _text_level.Content = $"{param.Level}";
        _text_desc_template.Show(0);
        _node_reward_view.SetView(param.GainText);
        _btn_close.Active = false;
        ShowTitle(param.TitleSpineName);
        StopRoutines();
        Run(Celebrate(param));
    }

    void ShowTitle(string name)
    {
        if (!_dict_prefabName_spine.ContainsKey(name) && GAAAssetUtil.Instance.PrefabSync(name) is { } template)
            _dict_prefabName_spine[name] = template.Copy(_node_title_spine_parent);
        foreach (var (known, title) in _dict_prefabName_spine) title.Active = known == name;
    }

    IEnumerator<Wait> Celebrate(CommonLevelUpParam param)
    {
        yield return Wait.RealSeconds(0.9f);
        _node_reward_view.StartEffect(param.RewardList);
        foreach (string line in param.DescList)
        {
            _text_desc_template.Add().Content = line;
            yield return Wait.RealSeconds(LineTime);
        }
        _btn_close.Active = true;
    }
}
