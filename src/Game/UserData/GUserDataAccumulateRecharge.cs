/// <summary>Rewards for all that was bought.</summary>
public class GUserDataAccumulateRecharge(GUserData root) : GUserDataBase(root);
