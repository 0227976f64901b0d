namespace Common.Core.Features.Stats;

/// <summary>A stat that keeps its buffed value, so that reading it costs nothing.</summary>
public sealed class DefaultStat<T>(StatId id, T rawValue) : Stat<T>(id, rawValue)
{
    private readonly ReactiveProperty<T> _ReactiveValue = new(rawValue);

    public override IReadonlyReactiveProperty<T> ReactiveBuffedValue => _ReactiveValue;

    protected override void UpdateReactiveValue(T value) => _ReactiveValue.Value = value;
}
