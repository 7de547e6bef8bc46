/// <summary>The tavern.</summary>
public class GUserDataPub(GUserData root) : GUserDataBase(root);
