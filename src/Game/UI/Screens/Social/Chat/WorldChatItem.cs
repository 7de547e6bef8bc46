using System.Numerics;
using Mosslight.Engine;

/// <summary>Something that a player said, in a bubble as large as the words.</summary>
public class WorldChatItem : Component
{
    const float NarrowestText = 50;

    [Bound] UIImageAdjust _image_icon = null!;
    [Bound] Text _text_name = null!, _text_content = null!;

    /// <summary>The bubble; the words fill it but for its margins.</summary>
    [Bound] SceneObject _content_bg = null!;

    /// <summary>The width at which a text wraps.</summary>
    [Bound] float _max_width = 600;

    /// <summary>How much wider and higher the bubble is than its words.</summary>
    [Bound] Vector2 _dialog_interval;

    /// <summary>The height of the room above the bubble, in which the player's name stands.</summary>
    [Bound] float _name_height;

    public Response.ChatWorldMessage ItemData { get; private set; } = null!;
    public long ID => ItemData.id;
    public bool IsMyItem => ItemData.sender == GUserData.Instance.DPlayer.UserID;

    public void Init(Response.ChatWorldMessage message)
    {
        ItemData = message;
        _image_icon.ShowFace(message.sender_avatar);
        _text_name.Content = PlayerWords.Plain(message.sender_name);
        _text_content.Content = PlayerWords.Plain(message.body?.text);

        float width = MathF.Ceiling(Math.Clamp(_text_content.PreferredSize.X, NarrowestText, _max_width));
        var bubble = new Vector2(width, _text_content.HeightAt(width)) + _dialog_interval;
        _content_bg.Rect!.Size = bubble;
        Object.Rect!.Height = bubble.Y + _name_height;
    }

    void OnClickIconMessage() => UIAvatarPage.Show(ItemData.sender);
}
