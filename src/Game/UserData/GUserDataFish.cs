/// <summary>Fishing and the pond.</summary>
public class GUserDataFish(GUserData root) : GUserDataBase(root);
