/*
 * Looks up services for manual tests and keeps an empty Update subscribed to the engine's update
 * event from Load until Unload.
 */
namespace Brakmoor.Client.Toolbox;

/// <summary>An empty frame for trying things out by hand. No list loads it.</summary>
public sealed class TestingService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    public static T? ResolveService<T>() where T : class
    {
        // A missing service is logged as an error and returned as null, so callers must check the
        // result.
        var service = ContainerHolder.Container.ResolveOptional<T>();
        if (service == null)
            EngineLog.Error($"TESTING: service {typeof(T)} not exists in current context!");
        return service;
    }

    public void Load() => _EngineEventProvider.OnUpdate += Update;

    public void Unload() => _EngineEventProvider.OnUpdate -= Update;

    public bool AllowTestingHotkeys() => _EngineEventProvider.World.Input.IsHeld(Key.Z);

    public void DamagePlayerVehicle(string playerId, float amount) { }

    private void Update() { }
}
