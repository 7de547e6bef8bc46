using Mosslight.Engine;

/// <summary>The hero for whom the player has wished, and how many of the points that bring him are collected.</summary>
public class UIPubBonus : Component
{
    [Bound] Image _ui_image_progress = null!;
    [Bound] Text _text_progress = null!;
    [Bound] Text _text_counts = null!;

    // Shown while no lucky hero is chosen, and when there is one.
    [Bound] SceneObject _node_empty = null!;
    [Bound] SceneObject _node_fill = null!;
    [Bound] UIImageAdjust _img_hero = null!;

    public void RefreshView()
    {
        var (config, board) = (GConfigData.Instance, GUserData.Instance.Data.Pub);
        var parameter = config.DParameter.Data;
        _text_counts.Content =
            config.DLanguage.GetStringFormat("ui_an_orange_hero_comes_at", parameter.PubRandomLegend, parameter.PubAppointLegend);
        _ui_image_progress.Share = Math.Clamp((float)board.LuckyProgress / Math.Max(1, parameter.PubAppointLegend), 0, 1);
        _text_progress.Content = ZRString.Format("{0} / {1}", board.LuckyProgress, parameter.PubAppointLegend);
        bool isChosen = board.LuckyHero != 0;
        _node_fill.Active = isChosen;
        _node_empty.Active = !isChosen;
        if (isChosen) _img_hero.ShowFace($"{board.LuckyHero}");
    }

    void OnClick() => UIManager.Instance.OpenUI(UIManager.UIName.PubWish, null, UIManager.UIOpenMode.Add);
}
