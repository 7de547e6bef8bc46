using Mosslight.Engine;

/// <summary>Tells the guides when the button on the same object has been pressed. It is added to buttons that a guide points at.</summary>
public class UIBootScreenBtn : GameBehaviour
{
    /// <summary>The key by which the waiting guide knows the button.</summary>
    [Bound] public string Key = "";

    /// <summary>Makes a button post <paramref name="key"/> whenever it is pressed, for the guide that points at it.</summary>
    public static void Mark(SceneObject button, string key) => (button.Get<UIBootScreenBtn>() ?? button.Add<UIBootScreenBtn>()).Key = key;

    protected override void Created() => Get<Button>()?.Clicked.Add(OnClickBtn);

    protected override void Destroyed()
    {
        Get<Button>()?.Clicked.Remove(OnClickBtn);
        base.Destroyed();
    }

    public void OnClickBtn() => Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, Key);
}
