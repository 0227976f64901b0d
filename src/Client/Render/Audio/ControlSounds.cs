/*
 * Turns the screen's control events into 2D sounds, subscribing when enabled and unsubscribing
 * when disabled, so that no handler is added twice.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Plays the click and hover sounds of all controls while it is enabled.</summary>
internal sealed class ControlSounds(AudioService audio) : Component
{
    protected override void OnEnabled()
    {
        World.Screen.ControlUsed += PlayClick;
        World.Screen.ControlPointedAt += PlayHover;
    }

    protected override void OnDisabled()
    {
        World.Screen.ControlUsed -= PlayClick;
        World.Screen.ControlPointedAt -= PlayHover;
    }

    private void PlayClick(Control control) => audio.PlaySound2D(control is PreviousPanelButton ? "Back" : "Click");

    /// <summary>
    /// Restarting one instance keeps a sweep over many controls from piling up sounds.
    /// </summary>
    private void PlayHover(Control control) => audio.PlaySound2D("Hover", forceSingle: true);
}
