/// <summary>A place on the map's overview.</summary>
public class UIMapMark : GameBehaviour;
