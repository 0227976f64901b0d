/*
 * Takes the player from the menu into a battle: open the map, pick the casual marker, press the
 * start button. The marker and the button are searched for in the map panel on each check, because
 * they may not be there yet when a step begins. The last step ends on the signal that a battle is
 * loading, not on the click.
 */
using System.Collections;
using Brakmoor.Client.Ui.Menu;
using QV.UI.Markers;
using QV.UI.StrategicMap;

namespace Brakmoor.Client.Tutorials;

/// <summary>Opens the map. The first of the three steps that end both menu tutorials.</summary>
public sealed class OpenMap(string? hintId = null) : MenuFirstTutorialStep("open_strategic_map")
{
    /// <summary>
    /// The hint, if one is given, stays up through the mode step and is closed by GoToBattle.
    /// </summary>
    public override IEnumerator Run() => AskToOpen(nameof(StrategicModePanel), References.BattleButtonRoot, hintId, keepsHint: true);
}

/// <summary>Picks the casual mode on the map.</summary>
public sealed class SelectBattleMode() : MenuFirstTutorialStep("select_battle_mode")
{
    [Dependency] private readonly StrategicModePanel _StrategicModePanel = null!;

    public override IEnumerator Run()
    {
        yield return Await(() => FindMarker() != null, "casual mode");

        // In a narrow window the marker collapses to another button.
        while (!_StrategicModePanel.SlidingPanel.IsOpen)
        {
            var marker = FindMarker()!;
            var button = marker.ButtonTransform;
            // Also ends when the marker swaps its button, since the old one can no longer be
            // pointed at. The loop then asks again with the new button, until the panel is open.
            yield return AskToClick(button, () => _StrategicModePanel.SlidingPanel.IsOpen || marker.ButtonTransform != button);
        }
    }

    private StrategicMapMarkerWidget? FindMarker() => _StrategicModePanel.SceneObject.AllBelow<StrategicMapMarkerWidget>()
        .FirstOrDefault(marker => marker.MarkerModeId == MapModes.Casual);
}

/// <summary>Starts the battle.</summary>
public sealed class GoToBattle() : MenuFirstTutorialStep("go_to_battle")
{
    [Dependency] private readonly StrategicModePanel _StrategicModePanel = null!;

    public bool BattleStarted { get; private set; }

    /// <summary>
    /// The flag is only ever set, so a signal that comes between two checks is not missed.
    /// </summary>
    public override void SubscribeToSignals() => SignalBus.Subscribe<LoadBattleSignal>(_ => BattleStarted = true, this);

    public override IEnumerator Run()
    {
        yield return Await(() => FindContent() != null, "battle button");
        var button = FindContent()!.StartBattleTransform;
        PresentAround(button, _StrategicModePanel.SlidingPanel);
        yield return AskToClick(button, () => BattleStarted);
        HintManager.CloseHint();
    }

    private BasicModePanelContent? FindContent() => _StrategicModePanel.SceneObject.AllBelow<BasicModePanelContent>().FirstOrDefault();
}
