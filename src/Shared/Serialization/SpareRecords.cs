namespace Brakmoor.Shared.Serialization;

/// <summary>Lends a reader the objects of some kinds of records and lists, so that what comes often makes no garbage.</summary>
/// <remarks>They are filled anew once their loan has ended: whoever wants to keep one copies it. For one thread at a time.</remarks>
public sealed class SpareRecords(params Type[] kinds)
{
    private readonly Dictionary<Type, Stack<object>> _spares = kinds.ToDictionary(kind => kind, _ => new Stack<object>());
    private readonly List<object> _lent = [];
    private readonly Dictionary<Type, LastRead> _lastRead = [];

    /// <summary>Kinds of lists that nobody changes, nor their elements. What comes again unchanged is shared, and may be kept.</summary>
    public IEnumerable<Type> Shared { init => _lastRead = value.ToDictionary(kind => kind, _ => new LastRead()); }

    /// <summary>Covers what is read from now until it is disposed of. Loans may be nested.</summary>
    public Loan Lend() => new(this, _lent.Count);

    /// <summary>None for a kind that is not lent.</summary>
    internal T? Take<T>() where T : class
    {
        if (!_spares.TryGetValue(typeof(T), out var spares))
            return null;

        var record = spares.TryPop(out var spare) ? (T)spare : Activator.CreateInstance<T>();
        _lent.Add(record);
        return record;
    }

    /// <summary>None for a kind that is not shared.</summary>
    internal LastRead? LastRead<T>() => _lastRead.GetValueOrDefault(typeof(T));

    private void TakeBack(int first)
    {
        for (var index = first; index < _lent.Count; index++)
            _spares[_lent[index].GetType()].Push(_lent[index]);
        _lent.RemoveRange(first, _lent.Count - first);
    }

    public readonly struct Loan(SpareRecords lender, int first) : IDisposable
    {
        public void Dispose() => lender.TakeBack(first);
    }
}
