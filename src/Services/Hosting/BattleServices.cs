using Brakmoor.Services.Matchmaker;
using Brakmoor.Services.Rooms;
using Brakmoor.Shared.Matchmaking;
using MorvelLib.SharedLogic;

namespace Brakmoor.Services.Hosting;

/// <summary>The matchmaker and the room server, and the tickets for both. A game's own services open them at the first ticket.</summary>
public sealed class BattleServices : IDisposable
{
    private readonly Lock _lock = new();
    private readonly ServicesOptions _options;
    private readonly ClientLog _log;
    private readonly MatchValidator _validator;
    private readonly Tickets _tickets = new();
    private MatchmakerServer? _matchmaker;
    private bool _isDisposed;

    public BattleServices(ServicesOptions options, Definitions definitions)
    {
        _options = options;
        _log = new ClientLog(options.Logger, options.Time);
        _validator = new MatchValidator(definitions);
        if (!options.IsStandalone)
            return;

        try
        {
            Open();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Null until the ports are open.</summary>
    public RoomServer? Rooms { get; private set; }

    internal RoomReservations Reservations { get; } = new();

    /// <summary>The caller must have authenticated the player. Thread-safe.</summary>
    public BattleTicket IssueTicket(Guid playerId)
    {
        lock (_lock)
        {
            ObjectDisposedException.ThrowIf(_isDisposed, this);
            var (matchmakerPort, roomsPort) = Open();
            return _tickets.Issue(playerId.ToString(), matchmakerPort, roomsPort);
        }
    }

    public void Dispose()
    {
        lock (_lock)
        {
            if (_isDisposed)
                return;

            _isDisposed = true;
            _matchmaker?.Dispose();
            Rooms?.Dispose();
        }
    }

    private (int MatchmakerPort, int RoomsPort) Open()
    {
        var time = _options.Time;
        _matchmaker ??= new MatchmakerServer(
            _options.BindAddress,
            _options.MatchmakerPort,
            new MatchQueue(_tickets, Reservations, _validator, time, _log),
            _log);
        Rooms ??= new RoomServer(
            _options.BindAddress, _options.RoomsPort, _tickets, new RoomDirectory(Reservations, _validator, time, _log), time, _log);
        return (_matchmaker.Port, Rooms.Port);
    }
}
