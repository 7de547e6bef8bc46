/// <summary>Checks that the rows exist that the program asks for by their IDs.</summary>
public sealed class NamedRows(TableSources tables) : TableRules(tables)
{
    public override void Check()
    {
        Named<DataItemItem>(r => r.ID, 2000, 2001, 2002, 2005, 2007, 2011, 2100, 2101, 2102, 2103, 2104, 2106, 2109, 2110, 2115,
            2117, 2121, 2205, 2413);
        Named<DataHeroItem>(r => r.ID, 4, 101, 304, 307, 401);
        Named<DataBuildingItem>(r => r.ID, 1001, 1019, 2003, 2007, 2008, 2010, 2012, 3001, 3011, 8002, 8003, 9000);
        Named<DataMonsterItem>(r => r.ID, 1009, 1014, 1018, 1023, 1027, 1032, 1038, 1042, 1050, 1063, 1070, 1074, 1082, 1092, 1093,
            1118, 1119, 1126, 1501, 1502, 1800, 1901, 2001, 2101, 20308, 20510, 20710, 20810, 20910);
        Named<DataBuffItem>(r => r.ID, [.. Enumerable.Range(1, 19), 53, 200]);
        Named<DataSkillItem>(r => r.ID, 60001, 60101, 60201, 60301, 60401, 60501);
        Named<DataDungeonItem>(r => r.ID, 1001, 2000);
        Named<DataTaskMainItem>(r => r.ID, 101, 112, 113);
        Named<DataGoddessWishItem>(r => r.ID, 1, 1001);
        Named<DataShopItem>(r => r.ID, 1802);
        Named<DataPrivilegeItem>(r => r.ID, 1, 2, 3);
    }

    void Named<TRow>(Func<TRow, int> key, params int[] ids) => Whole<TRow>(_ =>
    {
        foreach (int id in ids) Refers(id, key, "the program");
    });
}
