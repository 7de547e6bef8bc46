/// <summary>Tasks that bring relics.</summary>
public class GUserDataAdventureTask(GUserData root) : GUserDataBase(root);
