/// <summary>What is counted for the whole game.</summary>
public class GUserDataStatistic(GUserData root) : GUserDataBase(root);
