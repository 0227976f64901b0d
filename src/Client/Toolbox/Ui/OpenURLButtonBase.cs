namespace Brakmoor.Client.Toolbox;

/// <summary>Makes the button on its object open a web page in the system's browser.</summary>
public abstract class OpenURLButtonBase : CustomButtonBase
{
    protected abstract string _URLtoOpen { get; }

    protected override void OnClicked() => World.Application.OpenAddress(_URLtoOpen);
}
