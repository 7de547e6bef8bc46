using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Mosslight.Engine;

/// <summary>Small functions used everywhere. Those of time are in ZRTool.Time.cs.</summary>
public static partial class ZRTool
{
    /// <summary>The MD5 digest of a text as 32 lower-case hexadecimal digits, the form that the signatures of requests have.</summary>
    public static string Md5Encrypt(string str) => Md5Encrypt(Encoding.UTF8.GetBytes(str));
    public static string Md5Encrypt(byte[] data) => Convert.ToHexStringLower(MD5.HashData(data));

    /// <summary>
    /// Finds the markers in a server's text that stand for texts of the game: a language key in braces, with arguments behind
    /// bars, such as {LANG:mail_reward|3}.
    /// </summary>
    [GeneratedRegex(@"{LANG:([a-zA-Z0-9_]+)(\|[^}]*)?}")]
    private static partial Regex LanguageMarker { get; }

    /// <summary>Replaces the markers in a server's text by the texts that they stand for, in the player's language.</summary>
    public static string CheckLangAndReplace(string text) => LanguageMarker.Replace(text, static marker =>
    {
        string key = marker.Groups[1].Value, arguments = marker.Groups[2].Value;
        var language = GConfigData.Instance.DLanguage;
        return arguments == "" ? language.GetString(key) : language.GetStringFormat(key, arguments[1..].Split('|'));
    });

    /// <summary>A copy that shares nothing with the original: rows of the tables are never changed themselves.</summary>
    public static T CloneClass<T>(T source) => source == null ? source : (T)DeepCopy.Of(source);

    /// <summary>The one source of random numbers. A test or a simulated player can make it repeat the same ones.</summary>
    public static Random Chance => Runtime.IsRunning ? Runtime.Current.Clock.Random : Random.Shared;

    /// <summary>Shuffles a list in place. The last element never stays last, so a list of two is always turned round.</summary>
    public static void ListRandom<T>(IList<T> sources)
    {
        var random = Chance;
        for (int i = 0; i < sources.Count; i++)
        {
            int j = random.Range(0, sources.Count - 1);
            (sources[i], sources[j]) = (sources[j], sources[i]);
        }
    }

    public static Vector3 RotateVector3(Vector3 source, Vector3 axis, float angle) =>
        Vector3.Transform(source, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), float.DegreesToRadians(angle)));

    /// <param name="euler">The angles of the turn in degrees: about z first, then x, then y.</param>
    public static Vector3 RotatePointAroundPivot(Vector3 point, Vector3 pivot, Vector3 euler)
    {
        var turn = euler * (MathF.PI / 180);
        return pivot + Vector3.Transform(point - pivot, Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z));
    }

    /// <summary>Where a point of the world, seen through a camera, lies inside an interface object.</summary>
    public static Vector2 WorldToLocal(Vector2 world, SceneObject localRect, Camera camera) =>
        ScreenToLocal(camera.ToScreen(world), localRect);

    /// <summary>The place of a screen point inside an interface object; (0, 0) for one that lies on no canvas.</summary>
    public static Vector2 ScreenToLocal(Vector2 screen, SceneObject localRect) =>
        localRect.GetInParents<Canvas>() is { } canvas ? localRect.ToLocal(canvas.FromScreen(screen)) : Vector2.Zero;

    /// <summary>The middle of the screen, in its pixels.</summary>
    public static Vector2 ScreenMiddle => Runtime.Current.Service<IWindow>().Size / 2;

    public static bool IsInDistance2(Vector2 p1, Vector2 p2, float distance) => Vector2.DistanceSquared(p1, p2) < distance * distance;

    /// <summary>Whether a mask, with one bit for each layer, holds this layer. Layer 31 belongs to no mask.</summary>
    public static bool IsInLayerMask(int layer, int layerMask) => (layerMask & 1 << layer) > 0;

    /// <summary>Tags an object and all that is active below it.</summary>
    public static void SetTags(SceneObject target, string tag)
    {
        target.Tag = tag;
        for (int i = 0; i < target.ChildCount; i++)
            if (target.Child(i).Active) SetTags(target.Child(i), tag);
    }

    public static bool Is2Power(int n) => BitOperations.IsPow2(n);

    /// <summary>The smallest power of two that is not below n; 0 for 0 and less.</summary>
    public static int Get2powHigh(int n) => n <= 0 ? 0 : (int)BitOperations.RoundUpToPowerOf2((uint)n);

    /// <summary>The largest power of two that is not above n; 0 for 0 and less.</summary>
    public static int Get2powLow(int n) => n <= 0 ? 0 : 1 << BitOperations.Log2((uint)n);
}
