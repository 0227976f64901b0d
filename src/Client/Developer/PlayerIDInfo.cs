/*
 * Refreshes the shown id from the request queue every frame; a click copies the shown text and
 * then fires a signal that the copy is done.
 */
using Brakmoor.Client.Ui.Kit;
using MorvelLib.ServerClientUtils;

namespace Brakmoor.Client.Developer;

/// <summary>Shows the player's id. A click copies it to the clipboard.</summary>
public sealed class PlayerIDInfo() : Text(TextStyles.Note), IPointerClick
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private RequestQueue? _RequestQueue;

    public void OnPointerClick(Pointer pointer)
    {
        World.Application.Clipboard = Value;
        _SignalBus.FireSignal(new CopyToClipboardCompletedSignal());
    }

    protected override void OnStart() => this.Inject();

    /// <summary>
    /// The queue may not be ready when this starts, so the text stays empty until it is.
    /// </summary>
    protected override void OnUpdate() => Value = ContainerExtensions.GetDependencyIfReady(ref _RequestQueue) ? $"{_RequestQueue.PlayerId}" : "";
}
