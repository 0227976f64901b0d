using Brakmoor.Client.Backend;
using Brakmoor.Client.Match;

namespace Brakmoor.Client.App;

/// <summary>Points the matchmaker and room clients at the services in use. In local-state mode battles stay offline.</summary>
public sealed class OnlineBattlesInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly MatchmakerConnectionSettings _MatchmakerConnectionSettings = null!;
    [Dependency] private readonly PhotonConnectionSettings _PhotonConnectionSettings = null!;

    protected override void AutoCompletedRun()
    {
        if (ServicesConnection.Current is not { } services)
            return;

        _MatchmakerConnectionSettings.ForcedAddress ??= services.Address.Host;
        _MatchmakerConnectionSettings.UpdateSettings();
        _PhotonConnectionSettings.ForcedAddress ??= services.Address.Host;
        _PhotonConnectionSettings.UpdateSettings();

        // Nobody else can join the game's own services, so there is no point in waiting.
        _MatchmakerConnectionSettings.AllowImmediateSearch |= services.IsOwn;
        _Container.RegisterAndLoadNewService<ITicketSource, BackendTicketSource>();
    }
}
