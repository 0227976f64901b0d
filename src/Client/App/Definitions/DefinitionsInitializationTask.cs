/*
 * Fetches the shipped tables and texts as a start-up task and puts them into the container. Run
 * only begins the load; OnLoaded receives the result later, registers it and then completes the
 * task.
 */
using GoogleSpreadsheet;
using MorvelLib.Serialization;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Defs;

namespace Brakmoor.Client.App;

/// <summary>Loads the tables and texts in the background and registers them.</summary>
public sealed class DefinitionsInitializationTask : Task
{
    public override void Run() =>
        ContainerHolder.World.Resources.LoadAsync<DefinitionsContainer>(DefinitionsContainer.Path, isHeavy: true).WhenDone(OnLoaded);

    private void OnLoaded(DefinitionsContainer? loaded)
    {
        // A null result is thrown inside Attempt, so it is handled like a failed registration, and
        // Complete is called only if Attempt returns true.
        if (Attempt(() => Register(loaded ?? throw new MissingResourceException(DefinitionsContainer.Path))))
            Complete();
    }

    private static void Register(DefinitionsContainer loaded)
    {
        // One provider serves both IDataProvider registrations below.
        var provider = new DefinitionsProviderService(loaded.Defs, loaded.LocalizationDefContainer);
        ContainerHolder.Container
            .RegisterTables(loaded.Defs)
            .RegisterInstance(provider)
            .RegisterInstance<IGameDefinitions>(loaded.Defs)
            .RegisterInstance<IDataProvider<LocalizationDefContainer>>(provider)
            .RegisterInstance<IDataProvider<Definitions>>(provider);
    }
}
