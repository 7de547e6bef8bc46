/// <summary>The goods of all shops.</summary>
public class GUserDataShop(GUserData root) : GUserDataBase(root);
