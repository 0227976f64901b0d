namespace Brakmoor.Client.Features;

/// <summary>A source whose panel may still be locked.</summary>
public abstract class ConditionalPanelTargetedSourceProvider : PanelTargetedSourceProvider
{
    /// <summary>Called when the player follows the source, so it may also tell them why it is locked.</summary>
    protected abstract bool IsAvailable();

    protected override void HandleLinkFollow()
    {
        if (IsAvailable())
            base.HandleLinkFollow();
    }
}
