using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The battle's interface: all of its panels, and what stays above them.</summary>
public sealed class GameUi : UIManager
{
    [Template(Path.GameUI)]
    public GameUi()
    {
        DefaultPanel = nameof(GameEmptyPanel);
        Panels =
        [
            new GameEmptyPanel(),
            new GameHUD(),
            new VehicleSelectionPanel(),
            new GameEndPanel(),
            new CutscenePanel(),
        ];
        Overlays = [new GameOverlay(), new StartGameCountdownController()];
    }
}
