namespace Brakmoor.Client.Toolbox;

/// <summary>An invisible rectangle that blocks the pointer.</summary>
public sealed class VoidGraphic : Element
{
    public VoidGraphic() => CatchesPointer = true;
}
