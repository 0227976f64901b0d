namespace Gameplay.AbilitiyEffects;

/// <summary>The state of one passive effect on a vehicle.</summary>
public interface ISynchronizedEffectDataProvider
{
    event Action? EffectUpdated;

    int EffectType { get; }

    /// <summary>The number of stacks; 0 while the effect is not active.</summary>
    int Count { get; }

    /// <summary>Until the oldest stack ends; null for an open-ended effect.</summary>
    TimeSpan? TimeRemaning { get; }

    /// <summary>The whole duration of the oldest stack; null for an open-ended effect.</summary>
    TimeSpan? TimeTotal { get; }
}

/// <summary>The passive effects of one vehicle. An effect stays listed once it has been active.</summary>
public interface ISynchronizedEffectCollectionDataProvider
{
    event Action<ISynchronizedEffectDataProvider>? EffectAdded;

    IEnumerable<ISynchronizedEffectDataProvider> GetCurrentEffects();
}
