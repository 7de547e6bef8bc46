/// <summary>The mail box.</summary>
public class GUserDataEmail(GUserData root) : GUserDataBase(root);
