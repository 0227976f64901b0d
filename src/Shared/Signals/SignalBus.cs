namespace GameServerProtocol.Sources.SignalBus;

/// <summary>Delivers signals synchronously, on one thread, to the subscribers of their exact type.</summary>
/// <remarks>Subscriptions to a type that is being fired change only when the outermost firing of that type has ended.</remarks>
public sealed class SignalBus
{
    private static int _signalTypeCount;

    private SignalChannel?[] _channels = [];

    /// <summary>An owner holds at most one subscription for each signal type; a second is an argument error.</summary>
    public void Subscribe<T>(Action<T> callback, object identifier)
    {
        ArgumentNullException.ThrowIfNull(callback);
        ArgumentNullException.ThrowIfNull(identifier);
        (FindChannel(Slot<T>.Index) ?? OpenChannel(Slot<T>.Index, typeof(T))).Add(callback, identifier);
    }

    public void UnSubscribe<T>(object identifier) => FindChannel(Slot<T>.Index)?.Remove(identifier);

    public void UnSubscribeFromAll(object identifier)
    {
        foreach (var channel in _channels)
            channel?.Remove(identifier);
    }

    /// <summary>A listener that throws ends the firing, and its exception reaches the caller.</summary>
    public void FireSignal<T>(T signal) => FindChannel(Slot<T>.Index)?.Fire(signal);

    private SignalChannel? FindChannel(int index) => index < _channels.Length ? _channels[index] : null;

    private SignalChannel OpenChannel(int index, Type signalType)
    {
        if (index >= _channels.Length)
            Array.Resize(ref _channels, index + 1);

        var channel = new SignalChannel(signalType);
        _channels[index] = channel;
        return channel;
    }

    /// <summary>The index of a signal type's channel in every bus, so that firing needs no look-up.</summary>
    private static class Slot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref _signalTypeCount) - 1;
    }
}
