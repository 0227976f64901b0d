using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Shows one of the canvas groups directly below it at a time, and fades from one to the next in real time.</summary>
public sealed class PanelManager : Component
{
    public const float TransitionTime = Motion.ScreenChange;

    private CanvasGroup? _CurrentTransitioningPanelFrom, _CurrentTransitioningPanelTo;
    private Routine? _CurrentTransitionRoutine;

    /// <summary>The name of the new panel, and the panel that is left.</summary>
    public event Action<string, CanvasGroup?>? OnPanelTransitionStarted;

    /// <summary>The old and the new name, just before the new panel is current.</summary>
    public event Action<string, string>? OnPanelSwitch;

    public event Action<string, CanvasGroup?>? OnPanelTransitionComplete;

    public string DefaultPanel { get; set; } = "";

    public List<CanvasGroup> Panels { get; private set; } = [];

    /// <summary>Null during a fade.</summary>
    public CanvasGroup? CurrentPanel { get; private set; }

    public string CurrentPanelName => NameOf(CurrentPanel);

    /// <summary>The name of the panel that is fading in.</summary>
    public string NextPanelName => NameOf(_CurrentTransitioningPanelTo);

    public static void SetPanelVisibility(CanvasGroup? panel, bool visible)
    {
        if (panel == null)
            return;

        panel.SceneObject.IsActive = visible;
        panel.BlocksPointer = visible;
        panel.Alpha = visible ? 1 : 0;
        panel.Transform.LocalPosition = Vector3.Zero;
    }

    public void SetPanelVisibility(string name, bool visible) => SetPanelVisibility(GetPanel(name), visible);

    public void Initialize()
    {
        RefreshPanels();
        foreach (var panel in Panels)
            SetPanelVisibility(panel, false);

        CurrentPanel = GetPanel(DefaultPanel);
        SetPanelVisibility(CurrentPanel, true);
        OnPanelTransitionComplete?.Invoke(CurrentPanelName, CurrentPanel);
    }

    public void RefreshPanels() => Panels = [.. SceneObject.Children.Select(child => child.Get<CanvasGroup>()).OfType<CanvasGroup>()];

    public CanvasGroup? GetPanel(string? name) => Panels.Find(panel => panel.SceneObject.Name == name);

    /// <inheritdoc cref="SetCurrentPanel(CanvasGroup, CanvasGroup, Action{float})"/>
    public void SetCurrentPanel(string newPanelName, string? requiredPanelName = null, Action<float>? customAction = null) =>
        SetCurrentPanel(GetPanel(newPanelName), GetPanel(requiredPanelName), customAction);

    /// <summary>Fades to a panel, cancelling any running fade first.</summary>
    /// <param name="requiredPanel">The fade waits until this one is current.</param>
    /// <param name="customAction">Receives the progress of the fade, from 0 to 1.</param>
    public void SetCurrentPanel(CanvasGroup? newPanel, CanvasGroup? requiredPanel = null, Action<float>? customAction = null)
    {
        if (newPanel == null || newPanel == CurrentPanel)
            return;

        this.StopRoutineSafe(ref _CurrentTransitionRoutine);
        if (_CurrentTransitioningPanelTo != null)
        {
            SetPanelVisibility(_CurrentTransitioningPanelTo, false);
            CurrentPanel = _CurrentTransitioningPanelFrom;
            _CurrentTransitioningPanelFrom = _CurrentTransitioningPanelTo = null;
        }

        _CurrentTransitionRoutine = StartRoutine(SetCurrentPanelTask(newPanel, requiredPanel, customAction));
    }

    private static string NameOf(CanvasGroup? panel) => panel?.SceneObject.Name ?? "";

    private IEnumerator SetCurrentPanelTask(CanvasGroup newPanel, CanvasGroup? requiredPanel, Action<float>? customAction)
    {
        while (requiredPanel != null && CurrentPanel != requiredPanel)
            yield return null;

        OnPanelTransitionStarted?.Invoke(NameOf(newPanel), CurrentPanel);

        // A panel that is requested again while fading out only fades back in.
        var oldPanel = CurrentPanel == newPanel ? null : CurrentPanel;
        _CurrentTransitioningPanelFrom = CurrentPanel;
        _CurrentTransitioningPanelTo = newPanel;
        CurrentPanel = null;
        newPanel.SceneObject.IsActive = true;
        newPanel.BlocksPointer = false;
        oldPanel?.BlocksPointer = false;
        for (float passed = 0; passed <= TransitionTime; passed += Math.Min(Clock.RealDelta, Clock.LongestFrame))
        {
            float fraction = Ease.InOut(passed / TransitionTime);
            newPanel.Alpha = fraction;
            oldPanel?.Alpha = 1 - fraction;
            customAction?.Invoke(fraction);
            yield return null;
        }

        SetPanelVisibility(newPanel, true);
        SetPanelVisibility(oldPanel, false);
        OnPanelSwitch?.Invoke(NameOf(_CurrentTransitioningPanelFrom), NameOf(newPanel));
        customAction?.Invoke(1);
        _CurrentTransitioningPanelFrom = null;
        _CurrentTransitioningPanelTo = null;
        CurrentPanel = newPanel;
        OnPanelTransitionComplete?.Invoke(NameOf(newPanel), newPanel);
    }
}
