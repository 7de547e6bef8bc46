using Mosslight.Engine;

/// <summary>One challenge in the list, with the attempts left today or what would open it.</summary>
public class ChallengeEntry : Component
{
    [Bound] DataUnlockInfoID _id;

    /// <summary>The kind of challenge, set only if its attempts are limited.</summary>
    [Bound] DataDailyChallengeType _type;
    [Bound] Text _text_state = null!;
    [Bound] Colour _colour_ready, _colour_closed;
    [Bound] Button _btn = null!;
    [Bound] SceneObject _lock = null!, _shade = null!;

    /// <summary>The button that leads to the challenge.</summary>
    public SceneObject Way => _btn.Object;

    public void UpdateState()
    {
        var words = GConfigData.Instance.DLanguage;
        bool isOpen = _id == DataUnlockInfoID.None || FeatureAccess.IsUnlock(_id);
        var today = GUserData.Instance.DDailyChallenge.DCData(_type);
        bool isUsedUp = today?.Number == 0;
        _btn.Object.Active = isOpen;
        _btn.LooksOff = isUsedUp;
        _lock.Active = !isOpen;
        _shade.Active = !isOpen || isUsedUp;
        _text_state.Colour = isOpen && !isUsedUp ? _colour_ready : _colour_closed;
        _text_state.Content = !isOpen ? LockText.Of(_id)
            : today != null ? words.GetStringFormat("challenge_times_today", today.Number) : "";
    }
}
