using System.Diagnostics.CodeAnalysis;
using Mosslight.Engine;

// Pictures and colours by quality, profession, slot and kind, from the visual settings.
public partial class GConfigData
{
    readonly Dictionary<DataQuality, GConfig.DataQualityIcon> _dic_quality_info = [];
    readonly Dictionary<FishQuality, GConfig.FishDataQualityIcon> _dic_fish_quality_info = [];
    readonly Dictionary<DHeroProfessions, GConfig.HeroProfessionIcon> _dic_profession_icon = [];
    readonly Dictionary<TipInSceneType, Colour> _dic_tip_in_scene_color = [];
    readonly Dictionary<DataEquipPosition, EquipPositionInfo> _dic_equip_position_info = [];
    readonly Dictionary<FishPondLayout, GConfig.FishPondLayoutConfig> _dic_pond_layout_config = [];
    readonly Dictionary<UIManager.UIName, string> _dic_ui_interface = [];

    /// <summary>Reads the visual settings that ship with the program. They must have been loaded before.</summary>
    public override void Initial()
    {
        var looks = GConfig.Instance;
        foreach (var info in looks.QualityIcon) _dic_quality_info[info.Quality] = info;
        foreach (var info in looks.FishQualityIcon) _dic_fish_quality_info[info.Quality] = info;
        foreach (var info in looks.FishPondLayoutData) _dic_pond_layout_config[info.Layout] = info;
        foreach (var info in looks.ProfessionIcon) _dic_profession_icon[info.Profession] = info;
        foreach (var info in looks.TipInSceneColors) _dic_tip_in_scene_color[info.Type] = info.Color;
        foreach (var info in looks.EquipPositionInfos) _dic_equip_position_info[info.Position] = info;
        foreach (var info in UIConfig.Instance.InterfacePaths) _dic_ui_interface[info.Name] = info.Path;
        DLanguage.InitLocalConfig();
    }

    /// <summary>Looks up the name of the template that a window is made of.</summary>
    public bool UIInterfacePath(UIManager.UIName name, [NotNullWhen(true)] out string? path) =>
        _dic_ui_interface.TryGetValue(name, out path);

    public GConfig.DataQualityIcon QualityIcon(DataQuality quality) => _dic_quality_info[quality];
    public GConfig.FishDataQualityIcon FishQualityIcon(FishQuality quality) => _dic_fish_quality_info[quality];
    public GConfig.HeroProfessionIcon ProfessionIcon(DHeroProfessions profession) => _dic_profession_icon[profession];

    /// <summary>The heights between which the fish of a pond layer swim.</summary>
    public GConfig.FishPondLayoutConfig GetLimitPos(FishPondLayout layout) => _dic_pond_layout_config[layout];

    public Colour TipInSceneColor(TipInSceneType type) => _dic_tip_in_scene_color[type];
    public Sprite? EquipPositionIcon(DataEquipPosition position) => Assets?.Icon(_dic_equip_position_info[position].Icon);

    /// <summary>A line for support requests, with the program's version, the player's id and the name of his server.</summary>
    public string VersionInfo() =>
        $"V:{GVersion.Instance.Version}_{GVersion.Instance.Build}  uid:{Player?.UserID ?? 0}"
        + $"  env:{GNetConfig.Instance.Net.Env}|{Player?.ServerName}";
}
