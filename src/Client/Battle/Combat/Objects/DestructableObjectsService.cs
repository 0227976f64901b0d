using GameServerProtocol.Sources.Data.Configs;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Registers the map's damageable objects for the battle, and describes them for the room.</summary>
public sealed class DestructableObjectsService
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private bool _isRegistered;

    /// <summary>The first read registers the objects. Returns null if the map has no settings.</summary>
    public List<DestructableObjectData>? DestrucatleObjectsData
    {
        get
        {
            if (_Container.ResolveOptional<DestructableObjectsSettings>() is not { } settings)
                return null;

            Register(settings);
            return
            [
                .. from data in settings.Datas
                   select new DestructableObjectData { Id = data.Id, Health = data.DestructableObject.MaxHealth },
            ];
        }
    }

    private void Register(DestructableObjectsSettings settings)
    {
        if (_isRegistered)
            return;

        _isRegistered = true;
        foreach (var (id, item, health) in settings.Datas)
        {
            item.InitializeDamageable(id, ownerUserId: null, health);
            _SignalBus.FireSignal(new DamageableSpawnedSignal(item));
        }
    }
}
