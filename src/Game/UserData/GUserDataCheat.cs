/// <summary>The developers' clock.</summary>
public class GUserDataCheat(GUserData root) : GUserDataBase(root);
