using EngineDI;
using GameServerCommon.Services;
using GameServerCommon.Services.Synchronization;
using TarvexPlugin.Services;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Testing.Room;

/// <summary>The game's services and one more, through which a test sees the room from inside.</summary>
public sealed class RoomProbe : IServicesProvider, IService
{
    [Dependency] private readonly Container _Container = null!;

    private readonly DefaultServicesProvider _game = new();

    public IReadOnlyList<IService> Services => [.. _game.Services, this];

    public IReadOnlyDictionary<byte, IReadOnlyList<IService>> GameplayServicesMap => _game.GameplayServicesMap;

    public Container Container => _Container;

    public void Initialize() { }

    /// <summary>What a snapshot would hold now, without one being taken.</summary>
    public CheckpointsModeSnapshot ReadState()
    {
        var state = new CheckpointsModeSnapshot();
        foreach (var part in typeof(CheckpointsModeSnapshot).GetProperties())
        {
            object? provider = _Container.Resolve(typeof(ISnapshotDataProvider<>).MakeGenericType(part.PropertyType));
            part.SetValue(state, (provider as ISnapshotDataProvider<object>)?.SnapshotData);
        }

        return state;
    }
}
