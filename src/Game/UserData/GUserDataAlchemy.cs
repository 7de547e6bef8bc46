/// <summary>The alchemy pot.</summary>
public class GUserDataAlchemy(GUserData root) : GUserDataBase(root);
