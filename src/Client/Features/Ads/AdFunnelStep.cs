namespace Brakmoor.Client.Features;

/// <summary>The stage that a rewarded ad has reached.</summary>
public enum AdFunnelStep
{
    NotAvailable = 0,
    Available = 1,
    Started = 2,
    Watched = 3,
    Clicked = 4,
    Canceled = 5,
    Failed = 6,

    /// <summary>The ad was not ready when requested, but loaded in time.</summary>
    Waited = 7,
}
