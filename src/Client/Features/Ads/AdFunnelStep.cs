namespace Brakmoor.Client.Features;

/// <summary>How far the showing of a rewarded advert has come.</summary>
public enum AdFunnelStep
{
    NotAvailable = 0,
    Available = 1,
    Started = 2,
    Watched = 3,
    Clicked = 4,
    Canceled = 5,
    Failed = 6,

    /// <summary>It was not ready when it was asked for, but loaded in time.</summary>
    Waited = 7,
}
