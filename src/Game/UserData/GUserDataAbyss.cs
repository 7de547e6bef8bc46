/// <summary>The levels of the abyss.</summary>
public class GUserDataAbyss(GUserData root) : GUserDataBase(root);
