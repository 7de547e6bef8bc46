/// <summary>Takes single pieces of equipment apart.</summary>
public static class Dismantling
{
    /// <summary>A piece of the best quality only if the player means it.</summary>
    /// <param name="piece">Its own number.</param>
    /// <param name="done">Gets what it has yielded, to book it.</param>
    public static void Begin(int piece, Action<List<UserData.Item>> done)
    {
        var (config, equipment) = (GConfigData.Instance, GUserData.Instance.DEquip);
        if (config.DEquip.Info(equipment.EquipInfo(piece).ID).Quality != DataQuality.Orange) TakeApart();
        else
            ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
            {
                Content = config.DLanguage.GetString("equip_decompose_confirm_tip"), ActionConfirm = UIConfirm.IfYes(TakeApart),
            });

        void TakeApart() => equipment.EquipDecompose([piece], done);
    }
}
