namespace MorvelLib.NetworkUtils;

/// <summary>Whether the backend's host can be reached.</summary>
public interface IInternetReachability
{
    bool HasInternet { get; }

    /// <summary>For worker threads: blocks until the host is reachable, and returns false after the time-out in milliseconds.</summary>
    bool WaitInternet(int timeout);
}

/// <summary>Always reachable.</summary>
public sealed class InternetReachabilityStub : IInternetReachability
{
    public bool HasInternet => true;

    public bool WaitInternet(int timeout) => true;
}
