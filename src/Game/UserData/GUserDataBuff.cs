/// <summary>The time that the team fights by itself.</summary>
public class GUserDataBuff(GUserData root) : GUserDataBase(root);
