/// <summary>Divination.</summary>
public class GUserDataDivine(GUserData root) : GUserDataBase(root);
