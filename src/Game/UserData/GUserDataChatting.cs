/// <summary>What players say to each other.</summary>
public class GUserDataChatting(GUserData root) : GUserDataBase(root);
