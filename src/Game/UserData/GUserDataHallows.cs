/// <summary>The relics.</summary>
public class GUserDataHallows(GUserData root) : GUserDataBase(root);
