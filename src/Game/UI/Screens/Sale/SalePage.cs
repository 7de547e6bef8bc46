using Mosslight.Engine;

/// <summary>A page of the feast, with the time that is left.</summary>
public abstract class SalePage : BasePage
{
    [Bound] Text _text_countdown = null!;

    /// <summary>A UTC second; none when it is over.</summary>
    protected abstract int? CloseAt { get; }

    protected override void Shown() => Every(RefreshTime, 0, 1);
    protected override void Hidden() => CancelLater(RefreshTime);

    public override void Show()
    {
        base.Show();
        RefreshView();
    }

    protected abstract void RefreshView();

    /// <summary>When the time is over, the last content stays without it.</summary>
    protected virtual void RefreshTime()
    {
        if (CloseAt is { } end)
            _text_countdown.Content = GConfigData.Instance.DLanguage.GetStringFormat("remaining_time", ZRTool.TimeTextForActivity(end));
    }
}
