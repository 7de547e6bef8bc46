using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Switches from scene to scene, and causes an error on request.</summary>
public sealed class GalleryScenes : Component
{
    protected override void Created() => ZRBugLog.Instance.Initial();

    void OnGo(string scene) => GSceneManager.Instance.LoadSceneAsync(scene);
    void OnFail() => GAAAssetUtil.Instance.SettingsAsset("NoSuchSettings");
}
