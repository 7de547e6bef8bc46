/// <summary>Which servers this build talks to, and how.</summary>
public class GNetConfig : ZRSingletonAsset<GNetConfig>
{
    public NetConfig Net = new();

    /// <summary>Seconds between two reports of the player's data to the server.</summary>
    public float SyncTime = 10;

    /// <summary>Whether a table on this device is replaced when the server has a newer one.</summary>
    public bool IsUpdateConfigTable = true;

    // An unset environment counts as production, but has no key: its tables must not open by accident.
    public string GetHostname() =>
        Choose(Net.LocalHostname, Net.DevHostname, Net.PreHostname, Net.BetaHostname, Net.ProdHostname, Net.ProdHostname);
    public string GetWssAddress() => Choose(Net.LocalWss, Net.DevWss, Net.PreWss, Net.BetaWss, Net.ProdWss, Net.ProdWss);
    public string ClinetSecret => Choose(Net.LocalClinetSecret, Net.DevClinetSecret, Net.PreClinetSecret,
        Net.BetaClinetSecret, Net.ProdClinetSecret, Net.ProdClinetSecret);
    public string AESKey => Choose(Net.LocalConfigCryptKey, Net.DevConfigCryptKey, Net.PreConfigCryptKey,
        Net.BetaConfigCryptKey, Net.ProdConfigCryptKey, "");
    public string AESIV => Choose(Net.LocalConfigCryptIV, Net.DevConfigCryptIV, Net.PreConfigCryptIV,
        Net.BetaConfigCryptIV, Net.ProdConfigCryptIV, "");

    string Choose(string local, string dev, string pre, string beta, string prod, string other) => Net.Env switch
    {
        NetEnv.Local => local,
        NetEnv.Dev => dev,
        NetEnv.Pre => pre,
        NetEnv.Beta => beta,
        NetEnv.Prod => prod,
        _ => other,
    };
}

/// <summary>
/// The servers and secrets of every environment, such as development and production. The key for deciphering the tables has
/// 16, 24 or 32 ASCII characters, its initialisation vector 16.
/// </summary>
public class NetConfig
{
    public NetEnv Env;
    public string ClientID = "";

    public string LocalWss = "", LocalHostname = "", LocalClinetSecret = "", LocalConfigCryptKey = "", LocalConfigCryptIV = "";
    public string DevWss = "", DevHostname = "", DevClinetSecret = "", DevConfigCryptKey = "", DevConfigCryptIV = "";
    public string PreWss = "", PreHostname = "", PreClinetSecret = "", PreConfigCryptKey = "", PreConfigCryptIV = "";
    public string BetaWss = "", BetaHostname = "", BetaClinetSecret = "", BetaConfigCryptKey = "", BetaConfigCryptIV = "";
    public string ProdWss = "", ProdHostname = "", ProdClinetSecret = "", ProdConfigCryptKey = "", ProdConfigCryptIV = "";

    public NetTimeZone TimeZone;
}

public enum NetEnv
{
    Local = 1,
    Dev = 2,
    Pre = 3,
    Beta = 4,
    Prod = 5,
}

/// <summary>Whole hours from UTC.</summary>
public enum NetTimeZone
{
    WestUTC8 = -8,
    EastUTC8 = 8,
}
