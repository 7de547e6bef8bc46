using Mosslight.Engine;

/// <summary>Tells the guides when a button has been pressed. It is added to whatever a guide points at: the button, or a part of it.</summary>
public class UIBootScreenBtn : GameBehaviour
{
    /// <summary>The key by which the waiting guide knows the button.</summary>
    [Bound] public string Key = "";

    /// <summary>Makes a button post <paramref name="key"/> whenever it is pressed, for the guide that points at it.</summary>
    public static void Mark(SceneObject button, string key) => (button.Get<UIBootScreenBtn>() ?? button.Add<UIBootScreenBtn>()).Key = key;

    protected override void Created() => Object.GetInParents<Button>()?.Clicked.Add(OnClickBtn);

    protected override void Destroyed()
    {
        Object.GetInParents<Button>()?.Clicked.Remove(OnClickBtn);
        base.Destroyed();
    }

    public void OnClickBtn() => Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, Key);
}
