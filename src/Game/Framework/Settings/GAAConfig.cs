/// <summary>Which assets belong to the game and under which keys they are found.</summary>
public class GAAConfig : ZRSingletonAsset<GAAConfig>
{
    public List<string> ClipsAAName = [];
    public List<SceneInfo> SceneInfos = [];
    public List<string> SpriteAtlas = [];

    /// <summary>Templates loaded right after the start.</summary>
    public List<string> PrePrefabs = [];

    /// <summary>Templates loaded when they are asked for.</summary>
    public List<PrefabInfo> ResourcesPrefabs = [];

    public List<DataBulletItem> Bullets = [];
    public List<DataEffectItem> Effects = [];

    public class SceneInfo
    {
        public string Name = "";
        public string AAName = "";
    }

    public class PrefabInfo
    {
        public string Name = "";
        public string Path = "";
    }
}

/// <summary>The template of a bullet, which battle data knows by number.</summary>
public class DataBulletItem
{
    public int ID;
    public string PrefabPath = "";
}

/// <summary>The template of an effect, which battle data knows by number.</summary>
public class DataEffectItem
{
    public int ID;
    public string PrefabPath = "";
}
