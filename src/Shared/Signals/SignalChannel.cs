using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace GameServerProtocol.Sources.SignalBus;

/// <summary>The listeners of one signal type, in slot order. The slot freed last is reused first.</summary>
/// <remarks>Not generic: signals are structs, so all of it would be JIT-compiled anew for each of them while the game starts.</remarks>
internal sealed class SignalChannel(Type signalType)
{
    private readonly List<Delegate?> _places = [];
    private readonly Stack<int> _freePlaces = new();
    private readonly Dictionary<object, int> _placeByOwner = new(ReferenceEqualityComparer.Instance);
    private readonly List<Change> _heldChanges = [];
    private int _firingDepth;

    public void Add(Delegate callback, object owner)
    {
        // Refused here even while changes are held, so that the error reaches the caller at fault and a held change cannot fail.
        if (WillBeSubscribed(owner))
            throw new ArgumentException($"{owner.GetType().ReadableName()} is already subscribed to {signalType.ReadableName()}.");

        ApplyOrHold(new Change(owner, callback));
    }

    public void Remove(object owner)
    {
        if (WillBeSubscribed(owner))
            ApplyOrHold(new Change(owner, null));
    }

    /// <typeparam name="T">Must be the channel's signal type.</typeparam>
    public void Fire<T>(T signal)
    {
        _firingDepth++;
        try
        {
            foreach (var callback in CollectionsMarshal.AsSpan(_places))
                Unsafe.As<Action<T>>(callback)?.Invoke(signal);
        }
        finally
        {
            if (--_firingDepth == 0 && _heldChanges.Count > 0)
                ApplyHeldChanges();
        }
    }

    private bool WillBeSubscribed(object owner)
    {
        for (int index = _heldChanges.Count - 1; index >= 0; index--)
        {
            if (ReferenceEquals(_heldChanges[index].Owner, owner))
                return _heldChanges[index].Callback != null;
        }

        return _placeByOwner.ContainsKey(owner);
    }

    private void ApplyOrHold(Change change)
    {
        if (_firingDepth > 0)
            _heldChanges.Add(change);
        else
            Apply(change);
    }

    private void ApplyHeldChanges()
    {
        foreach (var change in _heldChanges)
            Apply(change);

        _heldChanges.Clear();
    }

    private void Apply(Change change)
    {
        if (change.Callback == null)
        {
            _placeByOwner.Remove(change.Owner, out int freed);
            _places[freed] = null;
            _freePlaces.Push(freed);
            return;
        }

        if (!_freePlaces.TryPop(out int place))
        {
            place = _places.Count;
            _places.Add(null);
        }

        _places[place] = change.Callback;
        _placeByOwner.Add(change.Owner, place);
    }

    /// <summary>A subscription or, without a callback, the end of one.</summary>
    private readonly record struct Change(object Owner, Delegate? Callback);
}
