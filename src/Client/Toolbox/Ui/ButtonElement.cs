using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Toolbox;

/// <summary>A button that reports each change of its visual state.</summary>
public class ButtonElement(string key = "", string icon = "") : Button(key, icon)
{
    /// <summary>Raised with the new state, and whether it is shown without a transition.</summary>
    public event Action<SelectedState, bool>? OnStateTransition;

    public enum SelectedState { Normal = 0, Highlighted = 1, Pressed = 2, Disabled = 3 }

    public new SelectedState State => GetExternalState((SelectedState)base.State);

    public virtual SelectedState GetExternalState(SelectedState state) => state;

    protected override void OnStateChanged(ControlState state, bool isInstant)
    {
        base.OnStateChanged(state, isInstant);
        OnStateTransition?.Invoke(GetExternalState((SelectedState)state), isInstant);
    }
}
