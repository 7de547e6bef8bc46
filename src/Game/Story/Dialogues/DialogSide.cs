using Mosslight.Engine;

/// <summary>One of the two sides of a dialogue: a box with the text, and behind it the figure of the speaker.</summary>
public class DialogSide : Component
{
    /// <summary>The factor by which the drawings of an animated speaker are enlarged, whatever his size on the map.</summary>
    const float Zoom = 3;

    /// <summary>The height of a figure whose face is just above the box, in pixels of its drawing. Smaller ones, such as beetles, stand higher.</summary>
    const float Tall = 200;

    /// <summary>Holds the speaker's figure if it is an animated puppet, which stands with its feet at this place.</summary>
    [Bound] SceneObject _objs = null!;

    /// <summary>Holds the speaker's figure if it is a painting, which shows him down to the belt. Its lower edge lies at this place.</summary>
    [Bound] SceneObject _dialog_vp_node = null!;
    [Bound] Text? _name;
    [Bound] UITMPTypeWritter _type_writter = null!;

    public void Show(bool isShown) => Object.Active = isShown;

    public void Write(DataStoryItem line)
    {
        if (_name != null) _name.Content = DialogLines.TextOf(line.Speaker);
        _type_writter.Speak(line);
        Clear(_objs);
        Clear(_dialog_vp_node);
    }

    /// <summary>Shows the speaker's figure, which is either an animated puppet or a painting.</summary>
    public void ShowSpeaker(Template template)
    {
        var figure = template.Copy(_objs);
        if (figure.GetInChildren<Skeleton>() is { Puppet: { } puppet })
        {
            figure.Position = puppet.Recipe.Box is [_, var top, ..] ? new(0, MathF.Max(0, Tall + top) * Zoom) : default;
            figure.Scale = new(Zoom / puppet.Scale);
            return;
        }
        figure.SetParent(_dialog_vp_node, keepWorld: false);
        StandPainting(figure);
    }

    /// <summary>Shows a speaker's painting in its original size, with its lower edge at the place of its parent.</summary>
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
