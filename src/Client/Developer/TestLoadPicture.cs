using System.Text.Json;
using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>
/// Has buttons that download a picture and show it three times: as it came, out of a record that holds its file, and out of that record written
/// as text and read again.
/// </summary>
public sealed class TestLoadPicture : Component
{
    [Bound] string _url = "/pictures/feast_of_lanterns.png";
    [Bound] Image _image_test_1 = null!, _image_test_2 = null!, _image_test_3 = null!;

    GLoad.UrlPictureData? _tex_data;

    void TestLoad() => GLoad.Fetch(GNetConfig.Instance.GetHostname() + _url, file =>
    {
        if (!this.Alive()) return;
        var texture = Read(file);
        _tex_data = new() { Width = texture.Width, Height = texture.Height, Format = texture.Format, Data = [.. file] };
        Show(_image_test_1, texture);
    });

    void TestShow()
    {
        if (_tex_data == null) return;
        Show(_image_test_2, Read([.. _tex_data.Data]));
        var kept = JsonSerializer.Deserialize<GLoad.UrlPictureData>(JsonSerializer.Serialize(_tex_data))!;
        Show(_image_test_3, Read([.. kept.Data]));
    }

    Texture Read(byte[] file)
    {
        var picture = Runtime.Service<IPictureReader>().Read(file);
        var texture = new Texture(picture.Width, picture.Height);
        Runtime.Service<IGraphics>().Upload(texture, picture.Rgba);
        return texture;
    }

    static void Show(Image image, Texture texture) => image.Sprite = new()
    {
        Name = nameof(TestLoadPicture), Page = texture, UvMin = default, UvMax = new(1),
        Size = new(texture.Width, texture.Height), Pivot = new(texture.Width / 2f, texture.Height / 2f),
    };
}
