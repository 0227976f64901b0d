using Common.Network;

namespace MorvelLib.SharedLogicClient.Extensions;

/// <summary>Calculations with the room's clock.</summary>
public static class PhotonExtensions
{
    /// <summary>Returns the milliseconds since a room timestamp; negative if it is in the future.</summary>
    public static int GetLag(int serverTimestamp)
    {
        int local = TimeSynchronizationService.ServerTimestamp;
        if (local == 0)
        {
            EngineLog.Error("local timestamp is 0!");
            return 0;
        }

        bool hasWrapped = serverTimestamp > 0 && local < 0;
        int lag = unchecked(local.MillisecondsSince(serverTimestamp) - (hasWrapped ? 1 : 0));
        EngineLog.Info(hasWrapped || (serverTimestamp < 0 && local > 0)
            ? $"timestamp overflow local {local} server {serverTimestamp} result {lag}"
            : $"lag local {local} photon {serverTimestamp} result {lag}");
        return lag;
    }
}
