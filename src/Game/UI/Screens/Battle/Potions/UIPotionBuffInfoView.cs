using Mosslight.Engine;

/// <summary>What a working potion does and how long it still lasts.</summary>
public class UIPotionBuffInfoView : GameBehaviour
{
    [Bound] Text _text_name = null!, _text_desc = null!, _text_countdown = null!;

    PotionBuffEntity? potion;
    int shownTime;

    protected override void Created() => Listen<int>(GEventKey.E_POTION_BUFF_REMOVE, RemovePotionBuff);

    public void UpdateInfo(PotionBuffEntity potion)
    {
        this.potion = potion;
        var item = GConfigData.Instance.DItem.Info(potion.PotionConfig.ID);
        _text_name.Content = GConfigData.Instance.DLanguage.GetString(item.Name);
        _text_desc.Content = GConfigData.Instance.DLanguage.GetString(item.Desc);
        ShowTime();
        Object.Active = true;
    }

    protected override void Step()
    {
        if (potion != null && (int)potion.Timer != shownTime) ShowTime();
    }

    void ShowTime()
    {
        shownTime = (int)potion!.Timer;
        _text_countdown.Content = shownTime < 0 ? "" : GConfigData.Instance.DLanguage.GetStringFormat("remaining_time", ZRTool.TimeTextFullHour(shownTime));
    }

    void RemovePotionBuff(int group)
    {
        if (potion?.PotionConfig.Group == group) OnClickHide();
    }

    void OnClickHide() => Object.Active = false;
}
