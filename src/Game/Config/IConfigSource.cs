/// <summary>Where the tables come from.</summary>
public interface IConfigSource
{
    /// <summary>
    /// Fetches tables by name. Reports the progress from 0 to 1, then calls exactly one of the two ends, whatever happens, on
    /// the main thread.
    /// </summary>
    void GetTables(
        string[] names, Action<float> progress, Action<Response.ApiConfigDataGet> success, Action<ResponseError> error);
}
