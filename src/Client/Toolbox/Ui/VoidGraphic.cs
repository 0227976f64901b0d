namespace Brakmoor.Client.Toolbox;

/// <summary>A rectangle that stops the pointer and shows nothing.</summary>
public sealed class VoidGraphic : Element
{
    public VoidGraphic() => CatchesPointer = true;
}
