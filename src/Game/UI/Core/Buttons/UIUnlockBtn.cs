using Mosslight.Engine;

/// <summary>Hides or greys a button until its feature opens.</summary>
public class UIUnlockBtn : GameBehaviour
{
    [Bound] DataUnlockInfoID _id;
    [Bound] SceneObject? _btn;
    [Bound] SceneObject? _img_lock;
    [Bound] Image[] _arr_gray_img = [];

    protected override void Shown() => CheckUnlock();

    protected override void Started()
    {
        Listen(GEventKey.E_UNLOCK_UNLOCK_ID, Ref);
        Listen(GEventKey.E_UI_RETURNMAIN, Ref);
    }

    public void CheckUnlock()
    {
        bool isOpen = FeatureAccess.IsUnlock(_id);
        if (_btn != null) _btn.Active = isOpen;
        if (_img_lock != null) _img_lock.Active = !isOpen;
        foreach (var image in _arr_gray_img) image.Grey = isOpen ? 0 : 1;
        if (Get<Button>() is { } button) button.LooksOff = !isOpen; // a button colours its own face
    }

    void Ref()
    {
        CheckUnlock();
        Post(GEventKey.E_UI_UPDATA_BOTTOM);
    }
}
