using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Has a button for every kind of dialogue and guide that the story can show.</summary>
public sealed class GalleryStory : GameBehaviour
{
    const int Conversation = 4201, NoNames = 1530, Alaric = 303;

    [Bound] SceneObject[] speakers = [];
    [Bound] SceneObject corner = null!;
    [Bound] UIHeroSupport guest = null!;

    void OnWindow() => UIManager.Instance.OpenUI(UIManager.UIName.DialogIcon, new DialogIconUI.DialogData(Conversation, UserData.EventType.None));
    void OnVoice() => Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(Conversation, UserData.EventType.None));
    void OnPaintings() => Post(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG, new DialogVPUI.UIVPDialog(NoNames));
    void OnBubbles() => Post(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, new DialogSceneUI.DialogScene(Conversation, speakers));
    void OnWay() => Post(GEventKey.E_UI_INTERFSACE_GUID_CUSTOM, new Vector3(8, 6, 20));
    void OnPan() => Post(GEventKey.E_UI_INTERFSACE_GUID_POS, new UIBootScreenFun(new(-8, 5, 20, 1)));
    void OnFinger() => Post(GEventKey.E_UI_INTERFSACE_GUID_OPEN,
        new UIMask.ScreenPos([new(corner, UIMask.FormType.StrongBootstrapping, "Corner", 0.6f)]));
    void OnGuest() => guest.Show(Alaric);
    void OnPlace() => UIManager.Instance.OpenUI(UIManager.UIName.FeatureUnlock, new FeatureUnlock.FeatureUnlockParam(DataUnlockInfoID.Fish));
}
