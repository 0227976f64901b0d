/*
 * Keeps the buffed value in a reactive property that starts at the raw value; the base class
 * pushes each recomputed value into it.
 */
namespace Common.Core.Features.Stats;

/// <summary>A stat that caches its buffed value.</summary>
public sealed class DefaultStat<T>(StatId id, T rawValue) : Stat<T>(id, rawValue)
{
    private readonly ReactiveProperty<T> _ReactiveValue = new(rawValue);

    public override IReadonlyReactiveProperty<T> ReactiveBuffedValue => _ReactiveValue;

    protected override void UpdateReactiveValue(T value) => _ReactiveValue.Value = value;
}
