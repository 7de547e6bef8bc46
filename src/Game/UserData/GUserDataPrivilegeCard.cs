/// <summary>The cards that bring privileges.</summary>
public class GUserDataPrivilegeCard(GUserData root) : GUserDataBase(root);
