namespace Brakmoor.Client.Features;

/// <summary>One way to obtain an item.</summary>
public interface IContentSourceInfo
{
    /// <summary>Lower values are listed first.</summary>
    int Priority { get; }

    string LabelText { get; }

    /// <summary>Navigates to the source.</summary>
    void FollowSource();
}
