namespace Mosslight.Engine;

/// <summary>The names that the catalogue gives to the kinds of asset that the engine itself can read.</summary>
public static class AssetKinds
{
    public const string Texture = "texture", Sprite = "sprite", Atlas = "atlas", Rig = "rig", Recipe = "recipe", Puppet = "puppet";
    public const string Text = "text", Template = "template", Scene = "scene", Sound = "sound", Font = "font", Bytes = "bytes";

    public static bool IsText(string kind) => kind is Text or Template or Scene or Rig or Recipe;
}
