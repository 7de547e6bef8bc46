/// <summary>The gems in their slots.</summary>
public class GUserDataGem(GUserData root) : GUserDataBase(root);
