using System.Runtime.CompilerServices;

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
        (FindChannel<T>() ?? OpenChannel<T>()).Add(callback, identifier);
    }

    public void UnSubscribe<T>(object identifier) => FindChannel<T>()?.Remove(identifier);

    public void UnSubscribeFromAll(object identifier)
    {
        foreach (var channel in _channels)
            channel?.Remove(identifier);
    }

    /// <summary>A listener that throws ends the firing, and its exception reaches the caller.</summary>
    public void FireSignal<T>(T signal) => FindChannel<T>()?.Fire(signal);

    private SignalChannel<T>? FindChannel<T>()
    {
        var index = Slot<T>.Index;
        return index < _channels.Length ? Unsafe.As<SignalChannel<T>>(_channels[index]) : null;
    }

    private SignalChannel<T> OpenChannel<T>()
    {
        var index = Slot<T>.Index;
        if (index >= _channels.Length)
            Array.Resize(ref _channels, index + 1);

        var channel = new SignalChannel<T>();
        _channels[index] = channel;
        return channel;
    }

    /// <summary>The index of a signal type's channel in every bus, so that firing needs no look-up.</summary>
    private static class Slot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref _signalTypeCount) - 1;
    }
}
