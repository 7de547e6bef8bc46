/// <summary>Adverts.</summary>
public class PVAds : PVBase
{
    /// <summary>The platform tells what has become of an advert.</summary>
    public void AdCallback(string name) { }
}
