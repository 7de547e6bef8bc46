using Mosslight.Engine;

/// <summary>A notice pinned to the board: its picture, and under it, once pressed, its title and words.</summary>
public class UINoticeItem : GameBehaviour
{
    /// <summary>The room below the words of an open notice.</summary>
    const float Margin = 46;

    [Bound] Image _image_picture = null!;
    [Bound] Text _text_title = null!, _text_content = null!;

    /// <summary>What a notice without a picture shows.</summary>
    [Bound] Sprite _no_picture = null!;

    /// <summary>The height of the notice while only its picture is shown.</summary>
    [Bound] float _min_height;

    Response.Notice _notice_info = null!;

    public bool IsOpen { get; private set; }

    public void Init(Response.Notice notice)
    {
        _notice_info = notice;
        _text_title.Content = PlayerWords.Plain(notice.title);
        _text_content.Content = PlayerWords.Plain(notice.content);
        var words = _text_content.Object.Rect!;
        words.Height = _text_content.HeightAt(words.Width);
        _image_picture.Sprite = _no_picture;
        if (!string.IsNullOrEmpty(notice.picture)) DoPicture();
    }

    public void SetOpen(bool isOpen)
    {
        IsOpen = isOpen;
        _text_title.Object.Active = _text_content.Object.Active = isOpen;
        Object.Rect!.Height = isOpen
            ? _min_height + _text_title.Object.Rect!.Height + _text_content.Object.Rect!.Height + Margin
            : _min_height;
    }

    void OnClick() => SetOpen(!IsOpen);

    void DoPicture() => GLoad.Instance.GetURLTexture2D(_notice_info.picture, ShowPicture,
        () => Listen<string>(GEventKey.E_NET_LOAD_PICTURE, PictureLoaded));

    void PictureLoaded(string address)
    {
        if (address != _notice_info.picture) return;
        StopListening(GEventKey.E_NET_LOAD_PICTURE, PictureLoaded);
        DoPicture();
    }

    void ShowPicture(Texture texture) => _image_picture.Sprite = new Sprite
    {
        Name = _notice_info.picture, Page = texture, Size = new(texture.Width, texture.Height), UvMin = default, UvMax = new(1),
    };
}
