using Gameplay.AI.Tasks.Data;

namespace Tools.BehaviourTree;

/// <summary>What the tasks of one tree tell each other: one record of each type, made when it is first read.</summary>
public sealed class Blackboard
{
    private readonly Dictionary<Type, BlackboardData> _records = [];

    public BlackboardData Get(Type type) =>
        _records.TryGetValue(type, out var record) ? record : _records[type] = (BlackboardData)Activator.CreateInstance(type)!;

    public T Get<T>() where T : BlackboardData, new() => (T)Get(typeof(T));

    public void Set(Type type, BlackboardData record) => _records[type] = record;

    /// <summary>Stores a record under the type that it really has.</summary>
    public void Set<T>(T parameter) where T : BlackboardData
    {
        ArgumentNullException.ThrowIfNull(parameter);
        Set(parameter.GetType(), parameter);
    }
}
