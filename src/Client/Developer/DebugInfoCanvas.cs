/*
 * Builds a canvas with a row of marks and a column of read-outs that starts hidden. OnStart loads
 * a mark for each developer flag and then listens for signals: a changed flag refreshes its mark
 * and the visibility of the read-outs, a battle's start loads its panel, and a battle's end or a
 * finished scene load closes it. Meanwhile OnUpdate lets a key toggle the free mouse.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;

namespace Brakmoor.Client.Developer;

/// <summary>The developer's overlay: a mark for each switch that is on, and with the debug switch the read-outs and the battle's panel.</summary>
public sealed class DebugInfoCanvas : Element
{
    /// <summary>
    /// The log console's canvas uses the next higher order, and the canvas of the network
    /// simulation window shares this one.
    /// </summary>
    public const int Order = short.MaxValue - 2;
    public const Key FreeMouseKey = Key.Grave;

    [Dependency] private readonly DeveloperService _DeveloperService = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    private readonly Dictionary<DeveloperFlags, DebugCodeIndicator> _DevCodeIndicators = [];
    private readonly Element _IndicatorsList, _PromocodeSpecific, _GameSpecific;
    private DebugPanelWidget? _GameDebugPanel;

    [Template(Path.DebugPanel)]
    public DebugInfoCanvas()
    {
        // Kept in a local because it is used twice below: as a child, and as the part that the
        // heading folds.
        var readouts = new Column
        {
            Children =
            [
                new ProjectVersionIndicator(), new TestGroupIndicator(), new PlayerIDInfo(), new DebugRamInfo(),
                _GameSpecific = new Column { IsActive = false },
            ],
        };
        var background = new Image();
        Components = [new Canvas { Order = Order }];
        Children =
        [
            _IndicatorsList = new Row { Bottom = Space.Inner, Gap = Space.Inner },
            _PromocodeSpecific = new Element
            {
                Right = Space.Edge, Top = 360, Width = 560, Flow = Flow.Column, Padding = Space.Inner, IsActive = false,
                Components = [background],
                Children = [new DebugControlPanel([readouts], [background]), readouts],
            },
        ];
    }

    public static bool IsIgnoredFlag(DeveloperFlags flag) => flag == DeveloperFlags.Debug_Panel;

    protected override void OnStart()
    {
        // Must come first, since the loop below already uses both services.
        this.Inject();
        foreach (var flag in Enum.GetValues<DeveloperFlags>())
        {
            // A flag whose mark can't be loaded is left out of the dictionary, and ShowFlag then
            // passes over it.
            if (_ResourceLoaderService.LoadResourceOnScene<DebugCodeIndicator>(Path.DebugFlagIndicator, _IndicatorsList) is not { } indicator)
                continue;

            indicator.Setup($"{flag}");
            _DevCodeIndicators[flag] = indicator;
            // Signals tell only of later changes, so the present state is shown here.
            ShowFlag(flag);
        }

        this.Listen<DebugCodeUpdateSignal>(OnDebugCodeUpdate);
        this.Listen<GameStartedSignal>(_ => OpenGamePanel());
        this.Listen<GameEndSignal>(_ => CloseGamePanel());

        // A battle that is left early has no end.
        this.Listen<SceneLoadEndSignal>(_ => CloseGamePanel());
    }

    protected override void OnUpdate()
    {
        // While someone types, the key belongs to the text and must not free the mouse.
        if (World.Input.WasPressed(FreeMouseKey) && !World.Screen.Keyboard.IsTyping)
            _DeveloperService.IsMouseFree = !_DeveloperService.IsMouseFree;
    }

    private void OnDebugCodeUpdate(DebugCodeUpdateSignal signal)
    {
        EngineLog.Info($"Developer code updated: {signal.Flag}");
        ShowFlag(signal.Flag);
    }

    private void ShowFlag(DeveloperFlags flag)
    {
        _PromocodeSpecific.IsActive = _DeveloperService.ShowDebug;
        _DevCodeIndicators.GetValueOrDefault(flag)?.DisplayMode(_DeveloperService.CheckFlag(flag));
    }

    private void OpenGamePanel()
    {
        // Closing first keeps a second start signal from leaving two panels in the column.
        CloseGamePanel();
        _GameDebugPanel = _ResourceLoaderService.LoadResourceOnScene<DebugPanelWidget>(DebugPanelWidget.TemplatePath, _GameSpecific);
        _GameSpecific.IsActive = true;
    }

    private void CloseGamePanel()
    {
        _GameSpecific.IsActive = false;
        // The field is not cleared after a close, so the panel may be missing or already destroyed
        // here.
        _GameDebugPanel.IfAlive()?.Destroy();
        _DeveloperService.IsMouseFree = false;
    }
}
