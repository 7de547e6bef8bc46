/// <summary>The mark of a place on the overview of the map.</summary>
public class UIMapMark : GameBehaviour;
