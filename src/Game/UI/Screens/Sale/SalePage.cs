using Mosslight.Engine;

/// <summary>A page of a hero's feast, with the time that is left.</summary>
public abstract class SalePage : BasePage
{
    [Bound] Text _text_countdown = null!;

    /// <summary>The UTC second at which the page's offer ends; null when it is over.</summary>
    protected abstract int? CloseAt { get; }

    protected override void Shown() => Every(RefreshTime, 0, 1);
    protected override void Hidden() => CancelLater(RefreshTime);

    public override void Show()
    {
        base.Show();
        RefreshView();
    }

    protected abstract void RefreshView();

    /// <summary>Writes the time that is left. Some pages hide when it is over.</summary>
    protected virtual void RefreshTime()
    {
        if (CloseAt is { } end)
            _text_countdown.Content = GConfigData.Instance.DLanguage.GetStringFormat("remaining_time", ZRTool.TimeTextForActivity(end));
    }
}
