using System.Net;
using System.Net.Sockets;
using Mosslight.Engine;

/// <summary>
/// Why the content was not brought up to date. Damaged means that a downloaded file is damaged, Missing that the server lacks a file, and Incomplete
/// that this device lacks files and there is no server to download them from.
/// </summary>
public enum UpdateFault { None, Network, Damaged, Missing, Disk, Other, Incomplete }

public static class UpdateFaults
{
    public static UpdateFault Of(LoadHandle load) => load.IsDone && load.Status == LoadStatus.Succeeded ? UpdateFault.None : Of(load.Cause);

    // A broken connection is a kind of file error to the system, so it is looked for first.
    static UpdateFault Of(Exception? cause) => cause switch
    {
        HttpRequestException { StatusCode: HttpStatusCode.NotFound } => UpdateFault.Missing,
        HttpRequestException or HttpIOException or SocketException or OperationCanceledException => UpdateFault.Network,
        { InnerException: SocketException } => UpdateFault.Network,
        InvalidDataException => UpdateFault.Damaged,
        IOException or UnauthorizedAccessException => UpdateFault.Disk,
        _ => UpdateFault.Other,
    };
}
