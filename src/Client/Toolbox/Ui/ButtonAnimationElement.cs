namespace Brakmoor.Client.Toolbox;

/// <summary>A base for animations that follow the state of the <see cref="ButtonElement"/> on their object.</summary>
public class ButtonAnimationElement : Component
{
    public ButtonElement.SelectedState State { get; private set; }

    protected override void OnCreated() => SceneObject.Require<ButtonElement>().OnStateTransition += (state, _) => State = state;
}
