/// <summary>The player's snapshot, as the server gave it and play has changed it since.</summary>
public partial class UserData : PlayerRecords;
