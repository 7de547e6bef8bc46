using Mosslight.Engine;

/// <summary>Tells the guides when the button beside it is pressed. Screens add it to a button when they lead the player there.</summary>
public class UIBootScreenBtn : GameBehaviour
{
    /// <summary>What the waiting guide knows the button by.</summary>
    [Bound] public string Key = "";

    /// <summary>Lets a button tell this key from now on.</summary>
    public static void Mark(SceneObject button, string key) => (button.Get<UIBootScreenBtn>() ?? button.Add<UIBootScreenBtn>()).Key = key;

    protected override void Created() => Get<Button>()?.Clicked.Add(OnClickBtn);

    protected override void Destroyed()
    {
        Get<Button>()?.Clicked.Remove(OnClickBtn);
        base.Destroyed();
    }

    public void OnClickBtn() => Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, Key);
}
