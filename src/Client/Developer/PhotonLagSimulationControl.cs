/*
 * Checks the switch at the start and again whenever a developer flag changes. The window is
 * created the first time the switch is found on and after that is only activated or deactivated,
 * so its sliders keep their positions while it is hidden.
 */
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;

namespace Brakmoor.Client.Developer;

/// <summary>Shows the network simulation window while its developer switch is on.</summary>
public sealed class PhotonLagSimulationControl : Element
{
    [Dependency] private readonly DeveloperService _DeveloperService = null!;

    [Template(Path.PhotonLag)]
    public PhotonLagSimulationControl() => Components = [new Canvas { Order = DebugInfoCanvas.Order }];

    /// <summary>Null until the switch has been on.</summary>
    public DragDebugPanel? PhotonLagGui { get; private set; }

    protected override void OnStart()
    {
        this.Inject();
        this.Listen<DebugCodeUpdateSignal>(_ => CheckSpawnPhotonLagGui());
        CheckSpawnPhotonLagGui();
    }

    private void CheckSpawnPhotonLagGui()
    {
        if (_DeveloperService.ShowPhotonLag)
            PhotonLagGui ??= SceneObject.AddChild(new DragDebugPanel { Visible = true });

        // Hiding the window also ends the simulation, through the window's own OnDisabled.
        PhotonLagGui?.IsActive = _DeveloperService.ShowPhotonLag;
    }
}
