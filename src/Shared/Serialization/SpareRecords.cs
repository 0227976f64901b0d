namespace Brakmoor.Shared.Serialization;

/// <summary>Lends a reader the objects of some kinds of records and lists, so that what comes often makes no garbage.</summary>
/// <remarks>They are filled anew once their loan has ended: whoever wants to keep one copies it. For one thread at a time.</remarks>
public sealed class SpareRecords(params Type[] kinds)
{
    private readonly Dictionary<Type, Stack<object>> _spares = kinds.ToDictionary(kind => kind, _ => new Stack<object>());
    private readonly List<object> _lent = [];
    private readonly Dictionary<Type, object?> _lastRead = [];

    /// <summary>Kinds of lists that nobody changes. One whose bytes are those of the last is that very list again, and may be kept.</summary>
    public Type[] Shared { init => _lastRead = value.ToDictionary(kind => kind, object? (_) => null); }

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
    internal LastRead<T>? LastRead<T>() where T : class =>
        _lastRead.TryGetValue(typeof(T), out var last) ? (LastRead<T>)(last ?? (_lastRead[typeof(T)] = new LastRead<T>())) : null;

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
