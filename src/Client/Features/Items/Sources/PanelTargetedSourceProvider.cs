/*
 * Makes a source followable by firing RequestChangePanelSignal with the panel name from the
 * subclass; a subclass that overrides HandleLinkFollow can hold that signal back.
 */
namespace Brakmoor.Client.Features;

/// <summary>A source that leads to a menu panel.</summary>
public abstract class PanelTargetedSourceProvider : TypesDummyItemSourceProviderBase
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    protected abstract string _TargetPanelName { get; }

    protected override bool CanFollow => true;

    protected override void HandleLinkFollow() => _SignalBus.FireSignal(new RequestChangePanelSignal(_TargetPanelName));
}
