namespace Common.Core.Features.Stats;

/// <summary>Where a buff comes from.</summary>
public readonly record struct BuffSource(BuffSourceId SourceId);

/// <inheritdoc cref="BuffSource"/>
public enum BuffSourceId
{
    None = 0,
    Suspension = 1,
    Chassis = 2,
    Ability = 3,
    Bonus = 4,
}
