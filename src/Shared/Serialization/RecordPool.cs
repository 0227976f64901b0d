namespace Brakmoor.Shared.Serialization;

/// <summary>Pools the records and lists of the given types, so that reading frequent messages allocates nothing.</summary>
/// <remarks>An object is reused after its loan has ended, so copy what you need later. Not thread-safe.</remarks>
public sealed class RecordPool(params Type[] kinds)
{
    private readonly Dictionary<Type, Stack<object>> _spares = kinds.ToDictionary(kind => kind, _ => new Stack<object>());
    private readonly List<object> _lent = [];
    private readonly Dictionary<Type, LastRead> _lastRead = [];

    /// <summary>Types of lists that are never modified, nor their elements. Unchanged values are shared and may be kept.</summary>
    public IEnumerable<Type> Shared { init => _lastRead = value.ToDictionary(kind => kind, _ => new LastRead()); }

    /// <summary>Covers what is read from now until it is disposed of. Loans may be nested.</summary>
    public Loan Lend() => new(this, _lent.Count);

    /// <summary>Returns null if the type is not pooled.</summary>
    internal T? Take<T>() where T : class
    {
        if (!_spares.TryGetValue(typeof(T), out var spares))
            return null;

        var record = spares.TryPop(out object? spare) ? (T)spare : Activator.CreateInstance<T>();
        _lent.Add(record);
        return record;
    }

    /// <summary>Returns null if the type is not shared.</summary>
    internal LastRead? LastRead<T>() => _lastRead.GetValueOrDefault(typeof(T));

    private void TakeBack(int first)
    {
        for (int index = first; index < _lent.Count; index++)
            _spares[_lent[index].GetType()].Push(_lent[index]);
        _lent.RemoveRange(first, _lent.Count - first);
    }

    public readonly struct Loan(RecordPool lender, int first) : IDisposable
    {
        public void Dispose() => lender.TakeBack(first);
    }
}
