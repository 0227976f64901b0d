using Gameplay.AI.Tasks.Data;

namespace Tools.BehaviourTree;

/// <summary>State shared by the tasks of one tree: one record per type, created on first read.</summary>
public sealed class Blackboard
{
    private readonly Dictionary<Type, BlackboardData> _records = [];

    public BlackboardData Get(Type type) =>
        _records.TryGetValue(type, out var record) ? record : _records[type] = (BlackboardData)Activator.CreateInstance(type)!;

    public T Get<T>() where T : BlackboardData, new() => (T)Get(typeof(T));

    public void Set(Type type, BlackboardData record) => _records[type] = record;

    /// <summary>Stores a record under its runtime type.</summary>
    public void Set<T>(T parameter) where T : BlackboardData
    {
        ArgumentNullException.ThrowIfNull(parameter);
        Set(parameter.GetType(), parameter);
    }
}
