/// <summary>The season pass.</summary>
public class GUserDataPass(GUserData root) : GUserDataBase(root);
