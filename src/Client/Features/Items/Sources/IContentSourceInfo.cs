namespace Brakmoor.Client.Features;

/// <summary>One way to obtain an item.</summary>
public interface IContentSourceInfo
{
    /// <summary>Lower values are listed first.</summary>
    int Priority { get; }

    string LabelText { get; }

    string Icon { get; }

    /// <summary>False for a source that only informs.</summary>
    bool CanFollow { get; }

    /// <summary>Navigates to the source.</summary>
    void FollowSource();
}
