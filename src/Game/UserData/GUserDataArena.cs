/// <summary>Fights against the teams of others.</summary>
public class GUserDataArena(GUserData root) : GUserDataBase(root);
