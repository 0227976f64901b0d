namespace Brakmoor.Client.Features;

/// <summary>A source that only informs and leads nowhere.</summary>
public sealed record BlankContentSourceInfo(int Priority, string LabelText, string Icon = "info") : IContentSourceInfo
{
    public bool CanFollow => false;

    public void FollowSource() { }
}
