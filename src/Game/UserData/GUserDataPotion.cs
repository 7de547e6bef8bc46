/// <summary>The potions that still work.</summary>
public class GUserDataPotion(GUserData root) : GUserDataBase(root);
