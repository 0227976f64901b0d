using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Gives every control on the screen its click and its tick under the pointer, for as long as this object lives.</summary>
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

    private void PlayHover(Control control) => audio.PlaySound2D("Hover", forceSingle: true);
}
