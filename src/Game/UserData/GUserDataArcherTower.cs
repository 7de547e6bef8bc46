/// <summary>The time that the archer towers still shoot.</summary>
public class GUserDataArcherTower(GUserData root) : GUserDataBase(root);
