using Mosslight.Engine;

/// <summary>Presents a new hero, who first runs up and then stands.</summary>
public class UIHeroGet : UIBase
{
    /// <param name="ActionClose">Called when the player has seen the hero.</param>
    public readonly record struct OpenInfo(int HeroID, System.Action? ActionClose = null);

    const float RunTime = 0.5f;

    /// <summary>What is shown for heroes of one quality: its badge, name and light.</summary>
    public sealed class NewQuality
    {
        [Bound] public DataQuality Quality;
        [Bound] public SceneObject Node = null!;
    }

    [Bound] UIHeroFigure _hero_ui_model = null!;
    [Bound] Text _hero_name = null!, _hero_desc = null!;
    [Bound] SceneObject _node_close = null!;
    [Bound] NewQuality[] _new_qua = [];

    OpenInfo _info;

    public override void Open(object? value)
    {
        base.Open(value);
        _info = (OpenInfo)value!;
        var row = GConfigData.Instance.DHero.Info(_info.HeroID);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PUB_HERO);
        if (row.Quality == DataQuality.Orange) ZRAudio.Instance.PlayEffect(GAudioKey.E_PUB_CHENGKA);
        _hero_ui_model.UpdateHero(row.ID);
        _hero_ui_model.Play("move");
        _hero_name.Content = GConfigData.Instance.DLanguage.GetString(row.Name);
        _hero_name.Colour = GConfigData.Instance.QualityIcon(row.Quality).PackDetailColor;
        _hero_desc.Content = GConfigData.Instance.DLanguage.GetString(GConfigData.Instance.DItem.Info(row.ID).Desc);
        foreach (var quality in _new_qua) quality.Node.Active = quality.Quality == row.Quality;
        _node_close.Active = false;
        CancelLater(ShowCloseNode);
        Later(ShowCloseNode, RunTime);
    }

    void ShowCloseNode()
    {
        _node_close.Active = true;
        _hero_ui_model.Play("idle");
    }

    public override void Close()
    {
        var seen = _info.ActionClose; // if another hero waits below, the window already presents him when it has closed
        base.Close();
        seen?.Invoke();
    }
}
