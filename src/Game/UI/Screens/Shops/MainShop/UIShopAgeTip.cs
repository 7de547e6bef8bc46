using Mosslight.Engine;

/// <summary>Tells young players how much money they may spend.</summary>
public class UIShopAgeTip : GameBehaviour
{
    /// <param name="Charge">How much money the player has spent so far.</param>
    /// <param name="Single">How much money this payment takes.</param>
    public readonly record struct MoneyData(int Charge, int Single);

    [Bound] Text _age_text = null!;
    [Bound] SceneObject _age_obj = null!;

    protected override void Started() => Listen<MoneyData>(GEventKey.E_AGE_TIP, Init);

    void Init(MoneyData money)
    {
        string key = LimitKey(GUserData.Instance.DPlayer.Age, money);
        _age_text.Align = key == "shop_recharge_limit3" ? TextAlign.Centre : TextAlign.Left;
        _age_text.Content = GConfigData.Instance.DLanguage.GetString(key);
        _age_obj.Appear();
    }

    public void Close() => _age_obj.Vanish();

    /// <summary>The language key of the text about the spending limit that a payment has exceeded.</summary>
    public static string LimitKey(int age, MoneyData money) => money switch
    {
        { Single: > 50, Charge: < 200 } when age < 16 => "shop_recharge_limit1",
        { Single: > 100, Charge: < 400 } when age < 18 => "shop_recharge_limit2",
        _ => "shop_recharge_limit3",
    };
}
