using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Has buttons that lead to the village and to the log-in, and one that causes an error.</summary>
public sealed class GalleryScenes : Component
{
    protected override void Created() => ZRBugLog.Instance.Initial();

    void OnGo(string scene) => GSceneManager.Instance.LoadSceneAsync(scene);
    void OnFail() => GAAAssetUtil.Instance.SettingsAsset("NoSuchSettings");
}
