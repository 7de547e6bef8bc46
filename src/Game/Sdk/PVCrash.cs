/// <summary>Reports of errors to the platform.</summary>
public class PVCrash : PVBase;
