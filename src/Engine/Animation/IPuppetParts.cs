namespace Mosslight.Engine;

/// <summary>Finds a puppet's drawings in the atlas, recoloured as the recipe asks.</summary>
public interface IPuppetParts
{
    /// <param name="rig">The folder of the part, as in <see cref="PartName"/>: usually the rig's name, else "fx" or "world".</param>
    /// <param name="part">The drawing's name without folder and ending.</param>
    /// <returns>None when the atlas has no such drawing.</returns>
    Sprite? Find(string rig, string part, PuppetRecipe recipe);
}
