using Mosslight.Engine;

/// <summary>A button that only posts an event with its key when it is pressed.</summary>
public class UIEventBtn : GameBehaviour
{
    [Bound] public string Key { get; set; } = "";

    /// <summary>A number that tells several buttons with the same event key apart; 0 if there is only one.</summary>
    [Bound] public int ID { get; set; }

    public void Init(int id) => ID = id;
    public void OnClickEvent() => Post(GEventKey.E_EVENT_BTN, ID < 1 ? Key : $"{Key}_{ID}");
}
