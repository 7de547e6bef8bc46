using Mosslight.Engine;

/// <summary>One challenge in the list, with the attempts left today or what would open it.</summary>
public class ChallengeEntry : Component
{
    [Bound] DataUnlockInfoID _id;

    /// <summary>Set for those that count attempts.</summary>
    [Bound] DataDailyChallengeType _type;
    [Bound] Text _text_state = null!;
    [Bound] SceneObject _btn = null!, _lock = null!, _shade = null!;

    public void UpdateState()
    {
        var words = GConfigData.Instance.DLanguage;
        bool isOpen = _id == DataUnlockInfoID.None || FeatureDoor.IsUnlock(_id);
        _btn.Active = isOpen;
        _lock.Active = _shade.Active = !isOpen;
        _text_state.Content = !isOpen ? words.GetString(GConfigData.Instance.DUnlock.Info(_id).Tips)
            : GUserData.Instance.DDailyChallenge.DCData(_type) is { } today ? words.GetStringFormat("challenge_times_today", today.Number) : "";
    }
}
