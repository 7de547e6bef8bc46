using Mosslight.Engine;

/// <summary>A button that only tells that it was pressed, to whoever knows its key.</summary>
public class UIEventBtn : GameBehaviour
{
    [Bound] public string Key { get; set; } = "";

    /// <summary>Tells several buttons of one key apart.</summary>
    [Bound] public int ID { get; set; }

    public void Init(int id) => ID = id;
    public void OnClickEvent() => Post(GEventKey.E_EVENT_BTN, ID < 1 ? Key : $"{Key}_{ID}");
}
