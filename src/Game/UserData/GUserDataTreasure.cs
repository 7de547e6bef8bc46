/// <summary>The treasure that grows with what is found.</summary>
public class GUserDataTreasure(GUserData root) : GUserDataBase(root);
