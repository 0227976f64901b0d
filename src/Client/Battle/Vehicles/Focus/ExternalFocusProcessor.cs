namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>For a vehicle that another client aims: its target is not known here.</summary>
public sealed class ExternalFocusProcessor : FocusProcessor
{
    public override IFocusable? RefreshFocusTarget(List<IFocusable> focusedObjects) => null;
}
