/*
 * Joins the map, its markers and the sliding panel into one menu screen. A click on an unlocked
 * mode reaches it as a signal, whose content it puts into the sliding panel before it marks the
 * mode as active. When the panel closes, the selection is cleared. The active mode is kept here
 * and copied to the markers, so both must change together through SelectMode.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Markers;
using static Brakmoor.Client.Ui.Framework.TopBarVisibleElementKey;

namespace QV.UI.StrategicMap;

/// <summary>The map of the moor. A mode's marker opens its sliding panel; a building's marker leads to its screen.</summary>
public sealed class StrategicModePanel : MenuRegisteredPanel
{
    /// <summary>
    /// Also enters the map's TargetOffset, as 324 plus half of Space.Edge, so a new width moves the
    /// spot where a chosen marker comes to rest.
    /// </summary>
    private const float SlidingPanelWidth = 648;

    /// <summary>
    /// Empty while no mode is open.
    /// </summary>
    private string _ActiveGameMode = "";

    public StrategicModePanel()
    {
        Name = nameof(StrategicModePanel);
        IsActive = false;
        Children =
        [
            Map = new MapCameraController(MapMarkers.Create()) { TargetOffset = new Vector2((SlidingPanelWidth + Space.Edge) / 2, -170) },
            new Canvas
            {
                Inset = 0,
                Children =
                [
                    new Shade(Hue.Ink.Fade(.5f), Hue.Ink.Fade(0)) { Left = 0, Right = 0, Top = 0, Height = 150 },
                    new Headline
                    {
                        Children = [new Title("Menu/UI/Map/Title") { Left = MenuPage.TitleLeft, Top = 32, Height = 80, Halo = Hue.Halo }],
                    },
                    SlidingPanel = new GenericSlidingPanel(SlidingPanelWidth, isFloating: true) { HasLid = false, BlendPanelColor = true },
                ],
            },
        ];
        // Without this, the mode just closed would still count as active and a click on its marker
        // would be ignored.
        SlidingPanel.OnPanelClosing += () => SelectMode("");
    }

    public MapCameraController Map { get; }
    public GenericSlidingPanel SlidingPanel { get; }

    public override bool SupportsCloseButton => !SlidingPanel.IsInterceptingBackButton;
    public override List<TopBarVisibleElementKey> VisibleCurrencies { get; } = [AccountChip, Hard, Soft, Tickets];

    /// <summary>
    /// Each opening of the screen starts with the bare map, without a closing slide.
    /// </summary>
    public override void Setup(SetupDataContainer container) => SlidingPanel.ClosePanel(immediate: true);

    protected override void OnInitializing() => this.Listen<BattleModeSelectedSignal>(OnBattleModeSelected);

    private void OnBattleModeSelected(BattleModeSelectedSignal signal)
    {
        // A second click on the open mode changes nothing here. If SetContent returns false, the
        // earlier selection stays.
        if (signal.ModeId != _ActiveGameMode && SlidingPanel.SetContent(signal.PanelContentPath, signal.SetupData, signal.PanelTint))
            SelectMode(signal.ModeId);
    }

    private void SelectMode(string modeId)
    {
        _ActiveGameMode = modeId;
        // An empty id matches no marker and so clears them all. Setting IsSelected also makes the
        // marker refresh at the next frame, not at the next second.
        foreach (var marker in Map.SceneObject.AllBelow<StrategicMapMarkerProvider>())
            marker.IsSelected = marker.ModeId == modeId;
    }
}
