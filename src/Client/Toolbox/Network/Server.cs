namespace Brakmoor.Client.Toolbox;

/// <summary>A server whose pages are all below one address.</summary>
public abstract class Server
{
    public abstract string RootURL { get; }
}
