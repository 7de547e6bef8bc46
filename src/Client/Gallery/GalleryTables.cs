using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows page by page the rows of the tables that a player gets to see, with picture, frame, name and description.</summary>
public sealed class GalleryTables : Component
{
    const int RowsOnPage = 20;

    [Bound] CellPool<GalleryTableCell> cells = null!;
    [Bound] Text title = null!;

    readonly GConfigData config = GConfigData.Instance;
    Func<IEnumerable<GalleryRow>> table = null!;
    int page;

    protected override void Started() => OnTable("Items");

    void OnTable(string name)
    {
        table = name switch
        {
            "Items" => Items,
            "Heroes" => Heroes,
            "Monsters" => Monsters,
            "Equip" => Equipment,
            "Gems" => Gems,
            "Relics" => Relics,
            "Buildings" => Buildings,
            "Fish" => Fish,
            "Skills" => Skills,
            "Wishes" => Wishes,
            _ => Features,
        };
        page = 0;
        Show();
    }

    void OnTurn(int pages)
    {
        page += pages;
        Show();
    }

    void OnLanguage(int language)
    {
        GUserData.Instance.AppLanguage = language;
        Show();
    }

    void Show()
    {
        // Levels of one thing that differ in numbers only are one picture and one name.
        var rows = table().DistinctBy(r => (r.Name, r.Description, r.Icon, r.Model, r.Frame)).ToList();
        int last = Math.Max(0, (rows.Count - 1) / RowsOnPage);
        page = Math.Clamp(page, 0, last);
        title.Content = $"{page + 1} / {last + 1}";
        cells.Show(rows.Skip(page * RowsOnPage).Take(RowsOnPage).ToList(), (cell, row) => cell.Fill(row));
    }

    IEnumerable<GalleryRow> Items() => config.DItem.DicData.Values
        .Where(r => r.Type is not (DItemType.Hero or DItemType.Equipped or DItemType.Rune or DItemType.Fish))
        .Select(Item);

    IEnumerable<GalleryRow> Heroes() => config.DHero.DicData.Values.Select(r => new GalleryRow(r.ID, r.Name,
        config.DItem.Info(r.ID).Desc, Frame(r.Quality), $"icon_{r.ID}", "ui_" + r.Model));

    IEnumerable<GalleryRow> Monsters() => config.DMonster.DicData.Values.Select(r =>
        new GalleryRow(r.ID, r.Name, "", "card_white", "", "ui_" + r.PrefabPath));

    IEnumerable<GalleryRow> Equipment() => Of(DItemType.Equipped);
    IEnumerable<GalleryRow> Gems() => Of(DItemType.Rune);

    IEnumerable<GalleryRow> Relics() => config.DHallows.DicData.Values.Select(r =>
        new GalleryRow(r.ID, r.Name, r.EffectDesc, Frame(config.DItem.Info(r.ID).Quality), r.Icon));

    IEnumerable<GalleryRow> Buildings() => config.DBuilding.DicData.Values.Select(r =>
        new GalleryRow(r.ID, r.Name, "", "", Drawing(r.BulidingID)));

    /// <summary>The drawing of a kind of building. The table names none, since on the map each kind has its own.</summary>
    static string Drawing(DataBuildingType kind) => "world/" + kind switch
    {
        DataBuildingType.MagicCircle => "magic_circle_awake",
        DataBuildingType.VillageElf => "hall",
        DataBuildingType.Training => "training",
        DataBuildingType.Pub => "tavern",
        DataBuildingType.Board => "notice_board",
        DataBuildingType.Portal => "dungeon",
        DataBuildingType.Goddess => "goddess_statue",
        DataBuildingType.GoddessWish => "bless_tree",
        DataBuildingType.Forge => "forge",
        DataBuildingType.FishPond => "fishing_hut",
        DataBuildingType.AlchemicPot => "alchemy",
        DataBuildingType.FishShop => "fish_stall",
        DataBuildingType.Offline => "rest_house",
        DataBuildingType.Tower => "trial_tower",
        DataBuildingType.Union => "guild_hall",
        DataBuildingType.Teleport => "portal",
        DataBuildingType.Storage => "storehouse",
        DataBuildingType.Gold => "mine_gold",
        DataBuildingType.Tree => "lumber_camp",
        DataBuildingType.Mine => "mine_ore",
        DataBuildingType.Camp => "camp",
        DataBuildingType.WorldDungeon => "dungeon",
        DataBuildingType.Herb => "node_herb_berry",
        DataBuildingType.FishPoint => "fishing_point",
        _ => "node_stones",
    };

    IEnumerable<GalleryRow> Fish() => config.DFish.DicData.Values.Select(r => new GalleryRow(r.ID, r.LangeuageFishName,
        config.DItem.Info(r.ID).Desc, config.FishQualityIcon(r.Quality).Pack, "", $"fish_{r.ID}"));

    IEnumerable<GalleryRow> Skills() => config.DSkill.DicData.Values.Where(r => r.Name != "")
        .Select(r => new GalleryRow(r.ID, r.Name, r.Desc, "", r.Icon));

    IEnumerable<GalleryRow> Wishes() => config.DGoddessWish.DicData.Values
        .Select(r => new GalleryRow(r.ID, r.Name, r.Desc, "card_white", r.Icon));

    IEnumerable<GalleryRow> Features() => config.DUnlock.DicData.Values
        .Select(r => new GalleryRow((int)r.ID, r.Name, LockText.Of(r), "disc_grey", r.Icon));

    IEnumerable<GalleryRow> Of(DItemType type) => config.DItem.DicData.Values.Where(r => r.Type == type).Select(Item);

    GalleryRow Item(DataItemItem row) => new(row.ID, row.Name, row.Desc, Frame(row.Quality), config.DItem.IconIfFragment(row.ID));

    string Frame(DataQuality quality) => config.QualityIcon(quality).Item;
}

/// <summary>What the gallery shows of a row. Texts are language keys, pictures icon names or asset keys, the model a template.</summary>
public sealed record GalleryRow(int Id, string Name, string Description, string Frame, string Icon = "", string Model = "");

/// <summary>Shows one row of a table as the game would.</summary>
public sealed class GalleryTableCell : Component
{
    const float ModelSide = 116;

    [Bound] Image frame = null!;
    [Bound] Image icon = null!;
    [Bound] SceneObject model = null!;
    [Bound] Text title = null!;
    [Bound] Text text = null!;

    public void Fill(GalleryRow row)
    {
        var language = GConfigData.Instance.DLanguage;
        title.Content = language.GetString(row.Name);
        text.Content = $"{row.Id}  {(row.Description == "" ? "" : language.GetString(row.Description))}";
        Show(frame, row.Frame);
        Show(icon, row.Icon);
        for (int i = model.ChildCount - 1; i >= 0; i--) model.Child(i).DestroyNow();
        if (row.Model == "" || GAAAssetUtil.Instance.PrefabSync(row.Model) is not { } template) return;
        var copy = template.Copy(model);
        // Walkers stand on the frame's lower edge, fish float in its middle.
        copy.Rect!.SetAnchors(copy.Rect.Pivot, copy.Rect.Pivot);
        copy.Rect.Offset = Vector2.Zero;
        // Bosses are large: all shrink to their frame.
        var recipe = copy.Get<Skeleton>()!.Player.Data.Recipe;
        float width = recipe.Box is [var left, _, var right, _] ? right - left : 0;
        copy.Scale = new(MathF.Min(1, ModelSide / (recipe.Scale * MathF.Max(ModelSide, MathF.Max(recipe.Top, width)))));
    }

    void Show(Image image, string name)
    {
        image.Sprite = name == "" ? null
            : name.Contains('/') ? Runtime.Service<Assets>().Load<Sprite>(name) : GSpriteAtlas.Instance.Icon(name);
        image.Object.Active = name != "";
    }
}
