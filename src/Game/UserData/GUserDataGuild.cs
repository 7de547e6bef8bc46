/// <summary>The player's guild.</summary>
public class GUserDataGuild(GUserData root) : GUserDataBase(root);
