/// <summary>The defence of the goddess.</summary>
public class GUserDataGoddessDefense(GUserData root) : GUserDataBase(root);
