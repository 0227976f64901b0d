namespace MorvelLib.Log;

/// <summary>Tagged lines about the connection to match rooms.</summary>
public static class PhotonDebugLog
{
    public const string CONNECTION = "PhotonConnection";

    public static void Log(string tag, string message) => EngineLog.Info($"{tag}: {message}");
}
