using System.Text;
using Mosslight.Engine;

/// <summary>
/// The number that opens this device's guest account: made once, and nobody else can guess it. All of a guest's progress depends on
/// it, so it is also stored in a file of its own, in case the settings are lost.
/// </summary>
public static class DeviceNumber
{
    const string Key = "device_unique_identifier", FileName = "guest";

    /// <summary>An older settings key of the device's number. A number found there is moved to <see cref="Key"/>.</summary>
    const string FormerKey = "local_account";

    static string? Place => Runtime.Current.Service<StoredSettings>().Beside(FileName);

    public static string Get()
    {
        string kept = Read(), number = new[] { ZRPrefsX.GetString(FormerKey), ZRPrefsX.GetString(Key), kept }.FirstOrDefault(
            known => known != "", Guid.NewGuid().ToString());
        ZRPrefsX.SetString(Key, number);
        ZRPrefsX.DeleteKey(FormerKey);
        ZRPrefsX.Save();
        Keep(number, isKept: kept == number);
        return number;
    }

    /// <summary>
    /// The number in its file; "" if there is none. A link counts as none: in a saved game from somebody else, it may lead to another of the player's
    /// files.
    /// </summary>
    static string Read()
    {
        try { return Place is { } place && new FileInfo(place) is { Exists: true, LinkTarget: null } ? File.ReadAllText(place).Trim() : ""; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The guest's number could not be read: {e.Message}");
            return "";
        }
    }

    /// <summary>Writes the number to its file, unless it is kept there already. Only the player's own user may read that file.</summary>
    static void Keep(string number, bool isKept)
    {
        if (Place is not { } place) return;
        try
        {
            if (!isKept) SafeFile.Write(place, Encoding.UTF8.GetBytes(number), isSecret: true);
            if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(place, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The guest's number stands in the settings only: {e.Message}");
        }
    }
}
