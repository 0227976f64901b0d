namespace Brakmoor.Client.Toolbox;

/// <summary>Makes the button on its object open a fixed web page.</summary>
public sealed class OpenURLButton(string url) : OpenURLButtonBase
{
    protected override string _URLtoOpen => url;
}
