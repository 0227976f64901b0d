using Brakmoor.Client.Features;

namespace Brakmoor.Client.App;

/// <summary>Loads the offers and their trigger handler, which only its subscription keeps alive.</summary>
public sealed class OffersInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        _Container.RegisterAndLoadNewService<OffersService>();
        _Container.BuildUp(new ItemAddedOfferTriggerHandler());
    }
}
