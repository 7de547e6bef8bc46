using Mosslight.Engine;

/// <summary>How much energy the player has, when it will be full, and food that restores it.</summary>
public class UIEnergyShop : UIBase
{
    [Bound] Text _text_energy = null!;
    [Bound] UIProgressImage _node_energy_progress = null!;
    [Bound] Text _text_countdown = null!;
    [Bound] CellPool<UIEnergyShopItem> _node_shop_item_template = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;
    static int Most => Config.DPlayerLevel.Info(Player.DPlayer.Level).Energy;

    protected override void Started()
    {
        Listen(GEventKey.E_ENERGY_CHANGE, UpdateEnergyText);
        Listen<DataShopType>(GEventKey.E_SHOP_DATA_CHANGE, type =>
        {
            if (type == DataShopType.EnergyShop) RefreshView();
        });
    }

    protected override void Shown() => Every(UpdateEnergyCountdown, 0, 1);
    protected override void Hidden() => CancelLater(UpdateEnergyCountdown);

    public override void Open(object? value)
    {
        base.Open(value);
        UpdateEnergyText();
        RefreshView();
    }

    void UpdateEnergyText()
    {
        _text_energy.Content = $"{Player.DEnergy.CurrentEnergy}/{Most}";
        _node_energy_progress.UpdateProgress(Player.DEnergy.CurrentEnergy, Most);
        UpdateEnergyCountdown();
    }

    void UpdateEnergyCountdown()
    {
        if (!IsSelf) return;
        _text_countdown.Object.Active = !Player.DEnergy.IsFullEnergy;
        if (Player.DEnergy.IsFullEnergy) return;
        int next = (int)Player.DEnergy.RemainTime;
        int[] step = Config.DParameter.Data.RecoverEnergy;
        int full = SecondsToFull(next, Most - Player.DEnergy.CurrentEnergy, step[0], step[1]);
        _text_countdown.Content = Config.DLanguage.GetStringFormat("energy_recover", FormatTimeStr(next), step[0], FormatTimeStr(full));
    }

    void RefreshView() => _node_shop_item_template.Show(Player.DShop.GetShopData(DataShopType.EnergyShop), static (cell, good) => cell.SetData(good));

    /// <param name="next">Seconds until the next points come.</param>
    /// <param name="missing">How many points are missing.</param>
    /// <param name="points">How many points come at a time.</param>
    /// <param name="seconds">Seconds between two such gains.</param>
    public static int SecondsToFull(int next, int missing, int points, int seconds) =>
        next + seconds * (int)MathF.Ceiling((missing - 1) / (float)points);

    /// <summary>Writes a time such as "02:05", or "01:02:05" if it has hours. Whole days are left out.</summary>
    public static string FormatTimeStr(int seconds) =>
        (seconds >= 3600 ? $"{seconds / 3600 % 24:D2}:" : "") + $"{seconds % 3600 / 60:D2}:{seconds % 60:D2}";
}
