/// <summary>The guild's fight against its boss.</summary>
public class GUserDataGuildTrial(GUserData root) : GUserDataBase(root);
