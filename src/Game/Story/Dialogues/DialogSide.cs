using Mosslight.Engine;

/// <summary>One side of a dialogue: a box, with the one who speaks behind it.</summary>
public class DialogSide : Component
{
    /// <summary>Speakers are this many times larger than in the village, whatever their size there.</summary>
    const float Zoom = 3;

    /// <summary>Where the feet of a living figure stand.</summary>
    [Bound] SceneObject _objs = null!;

    /// <summary>Where a painting ends: at the belt.</summary>
    [Bound] SceneObject _dialog_vp_node = null!;
    [Bound] Text? _name;
    [Bound] UITMPTypeWritter _type_writter = null!;

    public void Show(bool isShown) => Object.Active = isShown;

    public void Write(DataStoryItem line)
    {
        if (_name != null) _name.Content = DialogLines.TextOf(line.Speaker);
        _type_writter.StartAni(DialogLines.TextOf(line.Content));
        Clear(_objs);
        Clear(_dialog_vp_node);
    }

    /// <summary>Lets the speaker appear: a puppet, or a painting.</summary>
    public void ShowSpeaker(Template template)
    {
        var figure = template.Copy(_objs);
        if (figure.GetInChildren<Skeleton>() is { Puppet: { } puppet })
        {
            figure.Position = default;
            figure.Scale = new(Zoom / puppet.Scale);
            return;
        }
        figure.SetParent(_dialog_vp_node, keepWorld: false);
        StandPainting(figure);
    }

    /// <summary>Puts a painting with its lower edge on the place of its parent, as large as it was painted.</summary>
    public static void StandPainting(SceneObject painting)
    {
        painting.GetInChildren<Image>()?.SetNativeSize();
        painting.Rect!.Pivot = new(0.5f, 0);
        painting.Position = default;
    }

    static void Clear(SceneObject holder)
    {
        while (holder.ChildCount > 0) holder.Child(0).DestroyNow();
    }
}
