namespace Brakmoor.Client.Features;

/// <summary>One way to obtain an item.</summary>
public interface IContentSourceInfo
{
    /// <summary>The smaller comes first.</summary>
    int Priority { get; }

    string LabelText { get; }

    /// <summary>Takes the player there.</summary>
    void FollowSource();
}
