/// <summary>Takes single pieces of equipment apart.</summary>
public static class Dismantling
{
    /// <summary>Takes a piece apart. If it is of the best quality, the player is asked first.</summary>
    /// <param name="piece">The ID of the piece among those that the player owns.</param>
    /// <param name="done">Called with the materials that the piece has yielded, which still have to be put into the bag.</param>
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
