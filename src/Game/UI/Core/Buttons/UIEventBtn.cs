using Mosslight.Engine;

/// <summary>A button that only posts an event with its key when it is pressed.</summary>
public class UIEventBtn : GameBehaviour
{
    [Bound] public string Key { get; set; } = "";

    /// <summary>A number appended to the key, if several buttons have the same one; 0 for none.</summary>
    [Bound] public int ID { get; set; }

    public void Init(int id) => ID = id;
    public void OnClickEvent() => Post(GEventKey.E_EVENT_BTN, ID < 1 ? Key : $"{Key}_{ID}");
}
