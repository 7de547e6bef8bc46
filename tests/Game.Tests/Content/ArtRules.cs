using System.Text;
using Mosslight.Engine;

/// <summary>
/// Checks that every icon, picture, character, template, frame and sound that a row or the program names is in the built catalogue,
/// under the name by which the game asks for it.
/// </summary>
public sealed class ArtRules : TableRules
{
    /// <summary>Icons that only the program names, not a table.</summary>
    static readonly string[] ofProgram =
    [
        "power", "jijin", "shop_6", "shop_7", "shop_8", "xs_1", "xs_3", "xs_4", "xs_5", "build_gold_1", "icon_grocery_shop",
        "icon_guild_shop", "icon_abyss_shop",
        .. Enumerable.Range(0, 8).SelectMany(i => new[] { $"emblem_{i}", $"flag_{i}" }),
    ];

    readonly Catalogue catalogue;
    readonly HashSet<string> icons, templates;

    public ArtRules(TableSources tables) : base(tables)
    {
        using var store = new ContentStore(Repository.BuiltContent);
        catalogue = store.Catalogue;
        icons = [.. Encoding.UTF8.GetString(store.Read(catalogue.Find("IconSprites")[0])).Split('\n')];
        templates = [.. catalogue.Entries.Where(static entry => entry.Kind == AssetKinds.Template).Select(static entry => entry.Name)];
    }

    public override void Check()
    {
        Each<DataItemItem>(r => r.ID, r => Icon(r.Type == DItemType.Fragments ? $"icon_{r.ID}" : r.Icon));
        Each<DataHeroItem>(r => r.ID, r =>
        {
            Icon($"icon_{r.ID}");
            Has($"puppets/{r.Model}", AssetKinds.Puppet);
            Template(r.Model);
            Has($"portraits/{r.Drawing}", AssetKinds.Sprite);
            Sound(r.DeathSound);
        });
        Each<DataMonsterItem>(r => r.ID, r =>
        {
            Has($"puppets/{r.PrefabPath}", AssetKinds.Puppet);
            Template(r.PrefabPath);
            Sound(r.DeathSound);
        });
        Each<DataStoryItem>(r => r.ID, r =>
        {
            if (r.Spine != "") Has($"puppets/{r.Spine}", AssetKinds.Puppet);
        });
        Whole<DataStoryItem>(lines =>
        {
            foreach (var sound in catalogue.Find("sounds").Where(static sound => sound.Name.StartsWith("story_")))
                Must(lines.Exists(line => line.Content == sound.Name), $"the sound '{sound.Name}' is named like no line, so nobody hears it");
        });
        Each<DataFishItem>(r => r.ID, r => Has($"puppets/fish_{r.FishID}", AssetKinds.Puppet));
        Each<FishBookItem>(r => r.FishID, r => Has($"puppets/{r.Spine}", AssetKinds.Puppet));
        Each<DataFishTitleItem>(r => r.TitleID, r => Icon(r.Icon));
        Each<DataAttributeItem>(r => r.ID, r => Icon(r.Icon));
        Each<DataDungeonItem>(r => r.ID, r => Icon(r.MapIcon));
        Each<DataGoddessWishItem>(r => r.ID, r => Icon(r.Icon));
        Each<DataHallowsItem>(r => r.ID, r => Icon(r.Icon));
        Each<DataUnlockItem>(r => r.ID, r => Icon(r.Icon));
        Each<DataTaskMainItem>(r => r.ID, r => Icon(r.Icon));
        Each<DataSevenLoginItem>(r => r.Day, r => Icon(r.Icon));
        Each<DataPrivilegeFunctionItem>(r => r.ID, r => Icon(r.Icon));
        Each<DataShopItem>(r => r.ID, r => IconIfAny(r.Icon));
        Each<DataSkillItem>(r => r.ID, r => IconIfAny(r.Icon));
        Each<DataBuildingItem>(r => $"{r.ID} level {r.Lv}", r =>
        {
            foreach (var info in r.Produce.Concat(r.Expansion)) IconIfAny(info.Icon);
        });

        Whole<DataItemItem>(_ =>
        {
            foreach (string name in ofProgram) Icon(name);
            Looks(SettingsFile.Read<GConfig>(File.ReadAllText(Path.Combine(Repository.Content, "settings", "GConfig.json"))));
        });
    }

    /// <summary>Checks the frames and signs by which a quality, a profession or a position of equipment is shown.</summary>
    void Looks(GConfig looks)
    {
        foreach (var quality in Enum.GetValues<DataQuality>())
        {
            var frames = looks.QualityIcon.Find(q => q.Quality == quality);
            foreach (string name in new[] { frames.HeroCard, frames.Item, frames.Card, frames.Bouns, frames.Pack, frames.NewQuaCard, frames.HallowQua })
                Icon(name);
            IconIfAny(frames.HeroCardTop);
        }
        foreach (var quality in Enum.GetValues<FishQuality>())
        {
            var frames = looks.FishQualityIcon.Find(q => q.Quality == quality);
            Icon(frames.Pack);
        }
        foreach (var profession in Enum.GetValues<DHeroProfessions>())
            Icon(looks.ProfessionIcon.Find(p => p.Profession == profession).Icon);
        foreach (var position in Enum.GetValues<DataEquipPosition>())
            Icon(Array.Find(looks.EquipPositionInfos, p => p.Position == position).Icon);
    }

    void Icon(string? name) => Must(name != null && icons.Contains(name), $"there is no icon '{name}'");

    void IconIfAny(string name)
    {
        if (name != "") Icon(name);
    }

    void Template(string name) => Must(templates.Contains(name), $"there is no template '{name}'");

    void Sound(string name)
    {
        if (name != "") Has($"sounds/{name}", AssetKinds.Sound);
    }

    void Has(string key, string kind) => Must(catalogue.Find(key).Any(e => e.Kind == kind), $"there is no {kind} '{key}'");
}
