using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Small values that stay on this device. The store itself knows whole numbers, fractions and texts; truth values are stored as
/// 1 and 0, lists as texts with a separator between their elements.
/// </summary>
public static class ZRPrefsX
{
    const char Bar = '|', LineBreak = '\n';

    static StoredSettings Store => Runtime.Current.Service<StoredSettings>();

    public static bool HasKey(string key) => Store.Has(key);
    public static void DeleteKey(string key) => Store.Remove(key);

    /// <summary>Deletes all values stored on this device, the configuration tables included.</summary>
    public static void DeleteAll() => Store.Clear();

    /// <summary>Writes the stored values to the disk now. That also happens with every scene switch and when the program ends.</summary>
    /// <returns>Whether everything has been written.</returns>
    public static bool Save() => Store.Flush();

    public static void SetInt(string key, int n) => Store.Set(key, n);
    public static int GetInt(string key, int defaultValue = 0) => Store.GetInt(key, defaultValue);
    public static void SetFloat(string key, float f) => Store.Set(key, f);
    public static float GetFloat(string key, float defaultValue = 0) => Store.GetFloat(key, defaultValue);
    public static void SetString(string key, string str) => Store.Set(key, str);
    public static string GetString(string key, string defaultValue = "") => Store.GetText(key, defaultValue);
    public static void SetBool(string key, bool b) => Store.Set(key, b ? 1 : 0);
    public static bool GetBool(string key, bool defaultValue = false) => Store.GetInt(key, defaultValue ? 1 : 0) != 0;

    public static bool SetVector3(string key, Vector3 vector) => SetFloatArray(key, [vector.X, vector.Y, vector.Z]);

    /// <summary>Reads a stored vector; the zero vector if none is stored.</summary>
    public static Vector3 GetVector3(string key) => GetFloatArray(key) is [var x, var y, var z, ..] ? new(x, y, z) : default;

    // An empty list is not stored: the answer is false and an earlier value stays.
    public static bool SetIntArray(string key, int[] intArray) => SetList(key, Bar, intArray);
    public static bool SetFloatArray(string key, float[] floatArray) => SetList(key, Bar, floatArray);
    public static bool SetBoolArray(string key, bool[] boolArray) => SetList(key, Bar, boolArray);

    /// <summary>Stores a list of texts with the separator between them. A text that contains the separator itself is read back as several.</summary>
    public static bool SetStringArray(string key, char separator, string[] stringArray) => SetList(key, separator, stringArray);
    public static bool SetStringArray(string key, string[] stringArray) => SetList(key, LineBreak, stringArray);

    public static int[] GetIntArray(string key) => GetList(key, Bar, text => int.Parse(text, CultureInfo.InvariantCulture));
    public static float[] GetFloatArray(string key) => GetList(key, Bar, text => float.Parse(text, CultureInfo.InvariantCulture));
    public static bool[] GetBoolArray(string key) => GetList(key, Bar, bool.Parse);
    public static string[] GetStringArray(string key, char separator = LineBreak) => GetList(key, separator, text => text);

    public static int[] GetIntArray(string key, int defaultValue, int defaultSize) =>
        HasKey(key) ? GetIntArray(key) : Filled(defaultValue, defaultSize);
    public static float[] GetFloatArray(string key, float defaultValue, int defaultSize) =>
        HasKey(key) ? GetFloatArray(key) : Filled(defaultValue, defaultSize);
    public static bool[] GetBoolArray(string key, bool defaultValue, int defaultSize) =>
        HasKey(key) ? GetBoolArray(key) : Filled(defaultValue, defaultSize);
    public static string[] GetStringArray(string key, char separator, string defaultValue, int defaultSize) =>
        HasKey(key) ? GetStringArray(key, separator) : Filled(defaultValue, defaultSize);
    public static string[] GetStringArray(string key, string defaultValue, int defaultSize) =>
        GetStringArray(key, LineBreak, defaultValue, defaultSize);

    static bool SetList<T>(string key, char separator, T[] list)
    {
        if (list.Length == 0) return false;
        try
        {
            Store.Set(key, string.Join(separator, list));
            return true;
        }
        catch (Exception e)
        {
            Log.Info(e.Message);
            return false;
        }
    }

    static T[] GetList<T>(string key, char separator, Converter<string, T> read) =>
        HasKey(key) ? Array.ConvertAll(Store.GetText(key).Split(separator), read) : [];

    static T[] Filled<T>(T value, int size)
    {
        var list = new T[size];
        Array.Fill(list, value);
        return list;
    }
}
