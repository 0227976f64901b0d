using System.Globalization;

namespace Common.Core.Features.Stats;

/// <summary>A raw value and the buffs on it. A handler is in the list exactly while a buff value of its kind is.</summary>
public abstract class Stat<TValue>(StatId id, TValue rawValue) : StatBase(id)
{
    private readonly List<BuffBase> _buffs = [];

    public TValue RawValue => rawValue;

    public TValue BuffedValue => ReactiveBuffedValue.Value;

    public abstract IReadonlyReactiveProperty<TValue> ReactiveBuffedValue { get; }

    public override IReadOnlyList<BuffBase> Buffs => _buffs;

    public override string DisplayValue => Convert.ToString(BuffedValue, CultureInfo.InvariantCulture) ?? "";

    public override void AddBuff(BuffBase buff)
    {
        _buffs.Add(buff);
        buff.Context = Context;
        buff.StatContext = this;
        if (buff is BuffValue value && !_buffs.Exists(entry => entry.GetType() == value.HandlerType))
            _buffs.Add((BuffBase)Activator.CreateInstance(value.HandlerType, Context, this)!);

        UpdateReactiveValue(GetBuffedValue(null));
    }

    public override void RemoveBuff(BuffBase buff)
    {
        _buffs.Remove(buff);
        buff.Context = null;
        buff.StatContext = null;
        if (buff is BuffValue value && !_buffs.OfType<BuffValue>().Any(other => other.HandlerType == value.HandlerType))
            _buffs.RemoveAll(entry => entry.GetType() == value.HandlerType);

        UpdateReactiveValue(GetBuffedValue(null));
    }

    /// <summary>Recomputes the value from the buffs that pass the filter. A replacing buff always passes.</summary>
    public TValue GetBuffedValue(Predicate<BuffValue>? predicate) => _buffs
        .OfType<BuffHandler<TValue>>()
        .OrderBy(handler => handler.Priority)
        .Aggregate(RawValue, (value, handler) => handler.GetBuffedValue(value, predicate));

    protected abstract void UpdateReactiveValue(TValue value);
}
