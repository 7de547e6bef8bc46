using System.Numerics;

public class ZRPrefsXTests : GameWorld
{
    [Fact]
    public void Lists_are_stored_as_texts()
    {
        Assert.True(ZRPrefsX.SetIntArray("i", [3, -1, 20]));
        Assert.False(ZRPrefsX.SetIntArray("i", []));
        Assert.Equal("3|-1|20", ZRPrefsX.GetString("i"));
        Assert.Equal([3, -1, 20], ZRPrefsX.GetIntArray("i"));
        Assert.Equal([7, 7, 7], ZRPrefsX.GetIntArray("none", 7, 3));

        ZRPrefsX.SetBoolArray("b", [true, false]);
        Assert.Equal("True|False", ZRPrefsX.GetString("b"));
        ZRPrefsX.SetStringArray("s", ["a", "", "b"]);
        Assert.Equal(["a", "", "b"], ZRPrefsX.GetStringArray("s"));

        ZRPrefsX.SetVector3("v", new(0.1f, -2, 3e9f));
        Assert.Equal(new Vector3(0.1f, -2, 3e9f), ZRPrefsX.GetVector3("v"));
        Assert.Equal(Vector3.Zero, ZRPrefsX.GetVector3("none"));
    }

    [Fact]
    public void Switches_are_numbers()
    {
        Assert.True(ZRPrefsX.GetBool("on", true));
        ZRPrefsX.SetInt("on", 5);
        Assert.True(ZRPrefsX.GetBool("on"));
        ZRPrefsX.SetBool("on", false);
        Assert.False(ZRPrefsX.GetBool("on", true));
        ZRPrefsX.DeleteAll();
        Assert.False(ZRPrefsX.HasKey("on"));
    }
}
