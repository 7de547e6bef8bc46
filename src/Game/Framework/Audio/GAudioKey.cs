/// <summary>The names of the sounds that code plays. The first four are music.</summary>
public static class GAudioKey
{
    public const string BGM_CITY = "Bgm_Main";
    public const string BGM_FIGHT = "Bgm_Fight";
    public const string BGM_Pub = "Bgm_Pub";
    public const string BGM_LOGIN = "Bgm_Login";

    public const string E_ACT_1 = "Act_01";
    public const string E_ACT_2 = "Act_02";
    public const string E_HERO_LEVEL_UP = "Levelup";
    public const string E_WIN = "win";
    public const string E_LOSE = "lose";
    public const string E_PLAYER_LEVEL_UP = "TeamLvup";
    public const string E_PUB_CHENGKA = "pub_chengka";
    public const string E_PUB_HERO = "pub_hero";
    public const string E_PUB_HERO_1 = "pub_hero_1";
    public const string E_PUB_HERO_2 = "pub_hero_2";
    public const string E_PUB_LIANZI_1 = "pub_lianzi1";
    public const string E_PUB_LIANZI_2 = "pub_lianzi2";
    public const string E_PUB_ZHUANDONG = "pub_zhuandong";
    public const string E_PUB_SFX = "sfx_00";
    public const string E_PAGE_OPEN = "page_open";
    public const string E_PAGE_CLOSE = "page_close";
    public const string E_ROLE_TRANSMIT = "role_transmit";
    public const string E_BUILD_THROW_MAT = "build_throw_mat";
    public const string E_FAIRY_APEAR = "fairy_apear";
    public const string E_CLEAR_FOG = "clean_fog";
    public const string E_LANTERN_KINDLE = "lantern_kindle";
    public const string E_SWORD_SEAL = "sword_seal";
    public const string E_TASK_MAIN_CLAIM = "task_main_claim";
    public const string E_UPGRADE_BLESS_TREE_SUCCESS = "upgrade_bless_tree_success";
    public const string E_BUILD_BUILDING = "build_building";
    public const string E_PICK_COIN = "pick_coin";
    public const string E_FISH_CAST = "fish_cast";
    public const string E_FISH_BITE = "fish_bite";
    public const string E_FISH_REEL = "fish_reel";
    public const string E_HIT_BOOM2 = "hit_boom2";
    public const string E_HIT_STONE = "hit_stone";
    public const string E_HIT_WOOD = "hit_wood";
    public const string E_GATHER_WOOD = "gather_wood";
    public const string E_GATHER_ORE = "gather_ore";
    public const string E_PICK_ITEM = "pick_item";
    public const string E_MAGIC_POISON = "magic_poison";
}
