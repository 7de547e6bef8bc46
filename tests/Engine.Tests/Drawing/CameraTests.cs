using Mosslight.Engine;

namespace Engine.Tests;

public class CameraTests : RuntimeTest
{
    [Theory]
    [InlineData(540, 1320, 9.6)]
    [InlineData(540, 960, 9.6)]
    [InlineData(540, 840, 8.4)]
    [InlineData(1440, 1080, 7.2)]
    [InlineData(2560, 1080, 7.2)]
    public void The_wider_a_window_the_nearer_comes_the_camera_up_to_its_limit(int width, int height, float halfHeight)
    {
        var window = new NoWindow();
        Runtime.Use(new Cameras(window));
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Nearest = 0.75f;
        window.Size = new(width, height); // also while it looks
        Assert.Equal(halfHeight, camera.View.HalfHeight, 0.001f);
        Assert.Equal(9.6f, camera.HalfHeight); // whoever zooms need not know of it
    }
}
