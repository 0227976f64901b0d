using Brakmoor.Client.Render.Cameras;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>For remote vehicles, whose target is unknown on this client.</summary>
public sealed class ExternalFocusProcessor : FocusProcessor
{
    public override IFocusable? RefreshFocusTarget(List<IFocusable> focusedObjects) => null;
}
