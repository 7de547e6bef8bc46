/// <summary>The funds that pay out with progress.</summary>
public class GUserDataPayFund(GUserData root) : GUserDataBase(root);
