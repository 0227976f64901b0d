using Brakmoor.Client.Battle.Combat;

namespace Brakmoor.Client.Battle.Destructibles;

/// <summary>Breaks its prop when the room reports that an object with health was destroyed.</summary>
public sealed class DeathDestructionSensor(IDamageable damageable) : DestructionSensor
{
    protected override void OnCreated()
    {
        SignalBus? bus = null;
        if (ContainerExtensions.GetDependencyIfReady(ref bus))   // otherwise the game started directly in this map, and will reload it
            this.Listen<DamageableDiedSignal<IDamageable>>(OnDied);
    }

    private void OnDied(DamageableDiedSignal<IDamageable> signal)
    {
        if (signal.Damageable == damageable)
            DestructionDetected(new DestructionData(Rigidbody: null));
    }
}
