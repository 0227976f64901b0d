/*
 * Turns the pages of the controls panel in one routine: show, fade in, wait for the button, report
 * the step, fade out. After the last page, or on failure, Complete reports the end and raises
 * OnComplete, upon which SoftControlTutorial releases the battle.
 */
using System.Collections;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using GameServerProtocol;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Tutorials;

/// <summary>Turns the controls pages, and completes their tutorial after the last.</summary>
public sealed class SoftTutorialController : TutorialController
{
    [Dependency] private readonly GameUIService _GameUIService = null!;
    [Dependency] private readonly GameHUD _GameHUD = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;

    private readonly ControlsPanel _panel;
    /// <summary>
    /// Set by the panel's event and polled by the routine, which clears it for the next page.
    /// </summary>
    private bool _ButtonClickReceived;

    private SoftTutorialController(ControlsPanel panel) => _panel = panel;

    /// <summary>Raised when the pages are gone.</summary>
    public event Action? OnComplete;

    protected override IEnumerator TutorialTask()
    {
        // The pages read the live HUD, so they are made only when the controls and the local
        // vehicle are there.
        yield return Wait.Until(() => _GameUIService.ControlEnabled && VehicleController.LocalPlayerVehicle != null);

        var pages = ControlsPages.Create(_GameHUD, _GameQueryService.PointsLimit);
        _panel.NextRequested += () => _ButtonClickReceived = true;
        for (int page = 0; page < pages.Length; page++)
        {
            _panel.Show(pages[page], page, pages.Length);
            // The first page fades in the whole panel, later ones only the page. The page is at 0
            // between them, which hides the swap in Show.
            yield return Fade(page == 0 ? _panel.MainCanvasGroup : _panel.HintCanvasGroup, fadeIn: true);
            yield return Wait.Until(() => _ButtonClickReceived);

            _ButtonClickReceived = false;
            _SignalBus.FireSignal(new SoftTutorialStepCompleteSignal(page));
            yield return Fade(page == pages.Length - 1 ? _panel.MainCanvasGroup : _panel.HintCanvasGroup, fadeIn: false);
        }
        Complete();
    }

    /// <summary>
    /// A failure also counts as completion, or the battle would stay held.
    /// </summary>
    protected override void OnFailed() => Complete();

    [Template(Path.SoftTutorial)]
    private static SceneObject Create()
    {
        var panel = new ControlsPanel();
        panel.Components = [new SoftTutorialController(panel)];
        return panel;
    }

    private IEnumerator Fade(CanvasGroup group, bool fadeIn) =>
        _EngineEventProvider.Run(Motion.ScreenChange, part => group.Alpha = fadeIn ? part : 1 - part);

    private void Complete()
    {
        _TutorialService.CompleteCurrentTutorialNormal();
        _SignalBus.FireSignal(new TutorialCompleteSignal(TutorialService.SoftTutorialId));
        _MessageSender.SendMessage(new StartGameTimeoutTimer(), reliable: true);
        // Comes last, because the listener destroys this panel.
        OnComplete?.Invoke();
    }
}
