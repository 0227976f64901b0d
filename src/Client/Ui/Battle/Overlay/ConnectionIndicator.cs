using Brakmoor.Client.Ui.Kit;
using Common.Network;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Shows while the connection to the room is bad.</summary>
public sealed class ConnectionIndicator : BattleWidget
{
    public ConnectionIndicator()
    {
        Flow = Flow.Row;
        Gap = Space.Inner;
        Children = [new Icon("signal") { Colour = Hue.Warning, Halo = Hue.Halo }, new Note("Game/UI/BadConnection") { Halo = Hue.Halo }];
    }

    protected override void Connect()
    {
        this.Listen<BadConnectionStatusUpdateSignal>(update => IsActive = update.ConnectionStatus);
        IsActive = ContainerHolder.Container.ResolveOptional<GameServerNetworkService>() is { IsConnectionBad: true };
    }
}
