/// <summary>The part of a device that shakes it in the player's hand. A desktop has none.</summary>
public interface IVibrator
{
    /// <summary>Shakes the device once, with a strength from 1 to 255.</summary>
    void Vibrate(long milliseconds, int amplitude);

    /// <summary>Shakes the device in a pattern: the milliseconds of a rest, of a shake, of a rest and so on, with a strength for each.</summary>
    void Vibrate(long[] pattern, int[] amplitudes);

    void Cancel();
}

public enum HapticTypes
{
    Selection = 0,
    Success = 1,
    Warning = 2,
    Failure = 3,
    LightImpact = 4,
    MediumImpact = 5,
    HeavyImpact = 6,
}

/// <summary>Short shakes that answer a touch, and the player's switch for them.</summary>
public static class ZRVibrationManager
{
    const string SwitchKey = "IsVibriation";
    const long LightDuration = 20, MediumDuration = 40, HeavyDuration = 80;
    const int LightAmplitude = 40, MediumAmplitude = 120, HeavyAmplitude = 255;

    static readonly (long[], int[]) success = (
        [0, LightDuration, LightDuration, HeavyDuration], [0, LightAmplitude, 0, HeavyAmplitude]);
    static readonly (long[], int[]) warning = (
        [0, HeavyDuration, LightDuration, MediumDuration], [0, HeavyAmplitude, 0, MediumAmplitude]);
    static readonly (long[], int[]) failure = (
        [0, MediumDuration, LightDuration, MediumDuration, LightDuration, HeavyDuration, LightDuration, LightDuration],
        [0, MediumAmplitude, 0, MediumAmplitude, 0, HeavyAmplitude, 0, LightAmplitude]);

    /// <summary>The part of this device that shakes it; null on a desktop.</summary>
    public static IVibrator? Device { get; set; }

    public static bool IsVibriationOn => ZRPrefsX.GetInt(SwitchKey, 1) > 0;
    public static void OnOffVibration() => ZRPrefsX.SetInt(SwitchKey, IsVibriationOn ? 0 : 1);

    /// <summary>Shakes the device once, even if the player has switched shaking off.</summary>
    public static void Vibrate() => Device?.Vibrate(MediumDuration, MediumAmplitude);
    public static void Cancel() => Device?.Cancel();

    public static void Haptic(HapticTypes type)
    {
        if (Device is not { } device || !IsVibriationOn) return;
        switch (type)
        {
            case HapticTypes.Selection or HapticTypes.LightImpact: device.Vibrate(LightDuration, LightAmplitude); break;
            case HapticTypes.MediumImpact: device.Vibrate(MediumDuration, MediumAmplitude); break;
            case HapticTypes.HeavyImpact: device.Vibrate(HeavyDuration, HeavyAmplitude); break;
            case HapticTypes.Success: Play(success); break;
            case HapticTypes.Warning: Play(warning); break;
            case HapticTypes.Failure: Play(failure); break;
        }

        void Play((long[] Pattern, int[] Amplitudes) shakes) => device.Vibrate(shakes.Pattern, shakes.Amplitudes);
    }
}
