using System.Numerics;
using Mosslight.Engine;

/// <summary>Shows a dialogue in a bubble above those who speak it in the scene. It goes on to the next line without a tap.</summary>
public class DialogSceneUI : DialogBase
{
    /// <param name="_tra_arr">Who speaks each line.</param>
    public sealed record DialogScene(int _dialogid, SceneObject[] _tra_arr, System.Action? _action = null);

    [Bound] DialogSceneUIFollow _dialogSceneUIFollow = null!;
    [Bound] UITMPTypeWritter _type_writter = null!;

    /// <summary>Seconds for which a line of the dialogue is shown.</summary>
    [Bound] float _invoke_time = 2;

    SceneObject[] _tra_arr = [];
    int _count;

    protected override void Started()
    {
        _bg.Active = false;
        Listen<DialogScene>(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, dialog =>
        {
            _tra_arr = dialog._tra_arr;
            _count = 0;
            Begin(dialog._dialogid, dialog._action);
        });
    }

    protected override void ShowLine(DataStoryItem line)
    {
        CancelLater(NextStep);
        // With more lines than speakers the last one goes on talking.
        if (_tra_arr.Length > 0) _dialogSceneUIFollow.Follow(_tra_arr[Math.Min(_count, _tra_arr.Length - 1)]);
        _count++;
        _type_writter.Speak(line);
        Later(NextStep, _invoke_time);
    }

    protected override void Ended(System.Action? action)
    {
        CancelLater(NextStep);
        base.Ended(action);
    }

    void NextStep() => OnClick();
}

/// <summary>Keeps the speech bubble above the figure that is speaking.</summary>
public class DialogSceneUIFollow : Component
{
    /// <summary>From the speaker's feet to the middle of the bubble's lower edge, in interface units.</summary>
    [Bound] Vector2 _offset;

    /// <summary>
    /// The least distance of the bubble from the screen's lower edge, in interface units. Short messages and the buttons are below it.
    /// </summary>
    [Bound] float _lowest;

    SceneObject? _target_tra;

    public void Follow(SceneObject target)
    {
        _target_tra = target;
        Place();
    }

    protected override void LateStep() => Place();

    void Place()
    {
        if (!_target_tra.Alive() || Runtime.Service<Cameras>().Main is not { } camera) return;
        var place = ZRTool.WorldToLocal(_target_tra.WorldPosition, Object.Parent!, camera) + _offset;
        // The bubble stays on the screen, even if the speaker stands at its edge or beyond.
        var screen = Object.Parent!.Rect!.Local;
        var size = Object.Rect!.Size;
        Object.Position = Vector2.Clamp(place, screen.Min + new Vector2(size.X / 2, _lowest), screen.Max - new Vector2(size.X / 2, size.Y));
    }
}
