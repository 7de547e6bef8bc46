/// <summary>The challenges that open anew every day.</summary>
public class GUserDataDailyChallenge(GUserData root) : GUserDataBase(root);
