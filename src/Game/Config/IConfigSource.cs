/// <summary>Fetches the game's tables from the server.</summary>
public interface IConfigSource
{
    /// <summary>
    /// Fetches tables by name. Reports the progress from 0 to 1, then calls either <paramref name="success"/> or
    /// <paramref name="error"/> once, whatever happens, on the main thread.
    /// </summary>
    void GetTables(
        string[] names, Action<float> progress, Action<Response.ApiConfigDataGet> success, Action<ResponseError> error);
}
