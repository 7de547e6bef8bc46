using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>Plays a sound, shows an icon and makes a bullet, each out of the loaded assets, when its button is pressed.</summary>
public sealed class TestAA : Component
{
    const int Bullet = 11;

    [Bound] Image TestSpriteAtlas = null!;
    [Bound] SceneObject _bullets = null!;

    void OnClickTestAAAudio()
    {
        if (GAAAssetUtil.Instance.AudioClip(GAudioKey.E_ACT_1, out _)) ZRAudio.Instance.PlayEffect(GAudioKey.E_ACT_1);
    }

    void OnClickTestAASpriteAtlas()
    {
        if (GAAAssetUtil.Instance.SpriteAtlas("IconSprites", out var atlas)) TestSpriteAtlas.Sprite = atlas.Find("diamond");
    }

    void OnClickTestAAPrefab() => GAAAssetUtil.Instance.Prefab(GConfigData.Instance.DBullet.Info(Bullet).PrefabPath, template =>
    {
        if (this.Alive()) template.Copy<BulletBase>(_bullets);
    });
}
