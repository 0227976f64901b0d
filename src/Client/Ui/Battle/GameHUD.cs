/*
 * Builds the battle HUD in layers, and decides on each update whether the mouse belongs to the
 * fight or to the interface. The constructor creates GameInput and its widgets first, then places
 * those same instances in the canvases. Setup and OnClose only switch _isOpen; OnUpdate combines
 * it with windows, dialogs, loading and the developer service. The result goes to
 * World.Input.CapturesMouse, which other panels write too, such as GameEndPanel in its Setup.
 */
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;
using MorvelLib.UI;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The battle HUD. Captures the mouse while it is open.</summary>
public sealed class GameHUD : GameRegisteredPanel, IAllowFleeing
{
    /// <summary>The top of the notices, and how far they move down while the capture status is shown there.</summary>
    private const float NoticesTop = 188, NoticesStep = 72;

    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly DeveloperService _DeveloperService = null!;
    [Dependency] private readonly ISceneStatus _SceneStatus = null!;

    private readonly QVMarkerCanvas _markers;
    private readonly Row _notices;
    private readonly StatusBar _statusBar;
    /// <summary>
    /// True from Setup to OnClose. Outside that time OnUpdate leaves the mouse free, whatever the
    /// other conditions say.
    /// </summary>
    private bool _isOpen;

    // Parts that update at different rates get separate canvases, drawn above the markers in this order.
    public GameHUD(TeamPoints points)
    {
        // Has to be built before Children, which takes the input, weapon, ability and joystick
        // widgets from it. A widget created here but not placed there would not be among the HUD's
        // children.
        GameInput = new GameInput
        {
            ScreenInputWidget = new ScreenInputWidget(),
            WeaponsWidget = new WeaponsWidget { Right = Space.Edge, Bottom = Space.Edge },
            AbilitiesWidget = new AbilitiesWidget { Right = Space.Edge, Bottom = Space.Edge },
            MovementJoysticks = [new Joystick1(), new Joystick2(), new Joystick3()],
        };
        Components = [GameInput];
        Children =
        [
            GameInput.ScreenInputWidget,
            _markers = new QVMarkerCanvas { Components = [new MarkerBorders()] },
            new Canvas { Children = [Crosshair = new CrosshairWidget()] },
            new Canvas
            {
                Children =
                [
                    new Element
                    {
                        Inset = 0, Components = [new SwitchableElement()],
                        Children =
                        [
                            new PointsWidget(points) { Top = Space.Panel },
                            new TeamDeathWidget { Top = 112 },
                            CheckpointsWidget = new CheckpointsWidget { Top = 112 },
                            ControlPointExtentionWidget = new ControlPointExtentionWidget { Top = NoticesTop },
                        ],
                    },
                    _statusBar = new StatusBar(),
                ],
            },
            new Canvas
            {
                Children =
                [
                    _notices = new Row
                    {
                        Top = NoticesTop, Gap = 0, Components = [new SwitchableElement()],
                        Children = [new CaptureAnnouncerWidget(), new KillStreakAnnouncerWidget()],
                    },
                ],
            },
            new Canvas { Children = [GameInput.WeaponsWidget] },
            new Canvas { Children = [GameInput.AbilitiesWidget] },
            new Canvas { Children = [.. GameInput.MovementJoysticks.Select(joystick => joystick.SceneObject)] },
        ];
    }

    public GameInput GameInput { get; }
    public CrosshairWidget Crosshair { get; }
    public HealthBarWidget LocalHealthBarWidget => _statusBar.HealthBar;
    public CheckpointsWidget CheckpointsWidget { get; }
    public ControlPointExtentionWidget ControlPointExtentionWidget { get; }

    /// <summary>Frees the mouse, for what a tutorial lays over the HUD.</summary>
    public bool IsCovered { get; set; }

    public override bool SupportsEscapeExit => true;

    public override void Setup(SetupDataContainer container) => _isOpen = true;

    public override void OnClose() => _isOpen = false;

    /// <summary>
    /// Prepares the usual number of damage counters at the start, so that they need not be created
    /// in the middle of a fight.
    /// </summary>
    protected override void OnStart() => _markers.Preallocate<DamageCounterMarkerWidget>(DamageCountingService.UsualCounters);

    protected override void OnUpdate()
    {
        // The Gui is optional: if none is registered, the pattern fails on null and counts as no
        // dialog. The container is asked only if the two cheaper checks have not already settled
        // it.
        bool isCovered = IsCovered
            || _UIWindowsService.AnyWindow
            || ContainerHolder.Container.ResolveOptional<Gui>() is { AnyVisibleDialog: true };
        // Written on each update, so a value set elsewhere lasts only until the next one while the
        // HUD is running. Code that needs the mouse over the HUD should set IsCovered instead. For
        // example, opening a window during a fight turns this false on the next update, and
        // closing it captures the mouse again if nothing else prevents it.
        World.Input.CapturesMouse = _isOpen && !isCovered && !_SceneStatus.IsLoading && !_DeveloperService.IsMouseFree;
        // Follows the capture status as it slides in: a fraction of 0 leaves the notices at 188,
        // .5 moves them down by 36, and 1 by the full 72, to 260. The offset is computed afresh
        // from the fraction, so it does not add up over updates.
        _notices.Box.LocalPosition = -Vector3.UnitY * NoticesStep * ControlPointExtentionWidget.Fraction;
    }

    /// <summary>
    /// OnUpdate cannot release the mouse once the HUD is disabled, so without this the last value
    /// would stay and the mouse could remain captured.
    /// </summary>
    protected override void OnDisabled() => World.Input.CapturesMouse = false;
}
