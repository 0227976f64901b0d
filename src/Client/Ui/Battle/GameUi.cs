using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The battle's interface: all of its panels, and what stays above them.</summary>
public sealed class GameUi : UIManager
{
    [Template(Path.GameUI)]
    public GameUi()
    {
        var points = new TeamPoints();
        DefaultPanel = nameof(GameEmptyPanel);
        Panels =
        [
            new GameEmptyPanel(),
            new GameHUD(points),
            new VehicleSelectionPanel(),
            new GameEndPanel(points),
            new CutscenePanel(),
        ];
        Overlays = [points, new GameOverlay(), new StartGameCountdownController()];
    }
}
