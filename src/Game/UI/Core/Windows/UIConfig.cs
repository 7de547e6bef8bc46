/// <summary>Which template belongs to which window.</summary>
public class UIConfig : ZRSingletonAsset<UIConfig>
{
    public InterfacePath[] InterfacePaths = [];

    public struct InterfacePath
    {
        public UIManager.UIName Name;
        public string Path;
    }
}
