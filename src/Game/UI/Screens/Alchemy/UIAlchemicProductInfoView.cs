using System.Globalization;
using Mosslight.Engine;

/// <summary>What the chosen recipe makes, and how likely it turns out well.</summary>
public class UIAlchemicProductInfoView : Component
{
    readonly Dictionary<AlchemyType, string> _dict_type_name = new()
    {
        [AlchemyType.LowLevelPotion] = "alchemy_type_potion_low",
        [AlchemyType.MidLevelPotion] = "alchemy_type_potion_mid",
        [AlchemyType.HighLevelPotion] = "alchemy_type_potion_high",
        [AlchemyType.MagicScroll] = "alchemy_type_magic_scroll",
    };

    [Bound] Text _text_name = null!, _text_rate = null!, _text_desc = null!;

    public void SetData(DataAlchemyItem recipe)
    {
        var config = GConfigData.Instance;
        _text_name.Content = config.DLanguage.GetString(_dict_type_name[recipe.Type]);
        float relics = config.DHallows.Worth(DataHallowsType.ThousandYearGinseng) + config.DHallows.Worth(DataHallowsType.GoddessScepter);
        float rate = recipe.Rate + relics * config.DParameter.Data.Percentage
            + (config.DAlchemyUpgrade.Info(GUserData.Instance.DAlchemy.AlchemyLevel)?.AddRate ?? 0);
        _text_rate.Content = string.Format(CultureInfo.InvariantCulture, "{0: 0.#}%", Math.Min(rate * 0.01f, 100));
        _text_desc.Content = config.DLanguage.GetString(config.DItem.Info(recipe.Reward[0].ID).Desc);
    }
}
