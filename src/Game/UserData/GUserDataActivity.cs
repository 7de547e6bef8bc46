/// <summary>The activities that are open for a time.</summary>
public class GUserDataActivity(GUserData root) : GUserDataBase(root);
