using System.Diagnostics.CodeAnalysis;

namespace Common.Core.Features.Stats;

/// <summary>
/// The stats of an item or a vehicle, and the controllers of its parts. Asking for a stat that it lacks throws, except in the Try
/// forms; asking with the wrong type of value always does.
/// </summary>
public sealed class StatsController
{
    private readonly Dictionary<StatId, StatBase> _StatsMap;
    private readonly List<StatsController> _ChildStats = [];

    public StatsController(Dictionary<StatId, StatBase> statsMap)
    {
        _StatsMap = statsMap;
        foreach (var stat in statsMap.Values)
            stat.Context = this;
    }

    public IEnumerable<StatsController> GetChildren(Func<StatsController, bool> predicate) => _ChildStats.Where(predicate);

    public void AddChildren(IEnumerable<StatsController> children)
    {
        foreach (var child in children)
            AddChild(child);
    }

    /// <summary>Returns false if it is already a child.</summary>
    public bool AddChild(StatsController child)
    {
        if (_ChildStats.Contains(child))
            return false;

        _ChildStats.Add(child);
        return true;
    }

    public bool RemoveChild(StatsController child) => _ChildStats.Remove(child);

    public bool StatExists(StatId statId) => _StatsMap.ContainsKey(statId);

    public Type? GetStatType(StatId statId) => _StatsMap.GetValueOrDefault(statId)?.GetType();

    public bool TryGetStatRawValue<T>(StatId statId, [MaybeNullWhen(false)] out T value)
    {
        bool exists = StatExists(statId);
        value = exists ? GetStatRawValue<T>(statId) : default;
        return exists;
    }

    public bool TryGetStatValue<T>(StatId statId, [MaybeNullWhen(false)] out T value)
    {
        bool exists = StatExists(statId);
        value = exists ? GetStatValue<T>(statId) : default;
        return exists;
    }

    public T GetStatValue<T>(StatId statId) => GetStat<T>(statId).BuffedValue;

    public T GetStatRawValue<T>(StatId statId) => GetStat<T>(statId).RawValue;

    public IReadonlyReactiveProperty<T> GetStatReactiveValue<T>(StatId statId) => GetStat<T>(statId).ReactiveBuffedValue;

    public T GetFilteredStatValue<T>(StatId statId, Predicate<BuffValue>? predicate) => GetStat<T>(statId).GetBuffedValue(predicate);

    /// <summary>Returns the stat's values in its direct children and then in itself, where it exists.</summary>
    public List<T> GetStatValuesInChildren<T>(StatId statId) =>
        GetCustomStatValuesInChildren(stats => stats.StatExists(statId), stats => stats.GetStatValue<T>(statId));

    /// <summary>Returns the selected values of its direct children and then of itself.</summary>
    public List<T> GetCustomStatValuesInChildren<T>(Func<StatsController, bool> predicate, Func<StatsController, T> selector) =>
        [.. _ChildStats.Append(this).Where(predicate).Select(selector)];

    /// <summary>Adds the buff to that stat here and in all descendants.</summary>
    public void AddBuffToStat(StatId statId, BuffBase buff)
    {
        _StatsMap.GetValueOrDefault(statId)?.AddBuff(buff);
        LinkedStat(statId, buff)?.AddBuff(buff);
        foreach (var child in _ChildStats)
            child.AddBuffToStat(statId, buff);
    }

    public void RemoveBuffFromStat(StatId statId, BuffBase buff)
    {
        _StatsMap.GetValueOrDefault(statId)?.RemoveBuff(buff);
        LinkedStat(statId, buff)?.RemoveBuff(buff);
        foreach (var child in _ChildStats)
            child.RemoveBuffFromStat(statId, buff);
    }

    /// <summary>A percentage of damage also applies to what a beam gains per shot, which is most of its damage.</summary>
    private StatBase? LinkedStat(StatId statId, BuffBase buff) =>
        statId == StatId.Damage && buff is PercentageBuff ? _StatsMap.GetValueOrDefault(StatId.CumulativeDamage) : null;

    private Stat<T> GetStat<T>(StatId statId)
    {
        var stat = _StatsMap[statId];
        return stat as Stat<T>
            ?? throw new ArgumentException($"stat {statId} type of value is {stat.GetType()}, requested type was {typeof(Stat<T>)}");
    }
}
