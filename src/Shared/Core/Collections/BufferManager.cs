namespace ServerShared;

/// <summary>A thread-safe array pool. Lengths are rounded up to 2^k - 1, so that similar sizes share arrays.</summary>
public sealed class BufferManager<T>(int maxSize = int.MaxValue)
{
    private readonly Dictionary<int, Queue<T[]>> _buffers = [];
    private readonly Lock _lock = new();

    /// <summary>An array that goes back to the pool when its guard is disposed.</summary>
    public ObjectScopeGuard<T[]> AllocBufferGuard(int size) => new(AllocBuffer(size), FreeBuffer);

    /// <summary>A cleared array of at least this size. A negative size is not refused: check lengths that come from a peer.</summary>
    public T[] AllocBuffer(int size)
    {
        if (size > maxSize)
            throw new InvalidOperationException($"Allocation size {size} exceeds the limit of {maxSize}");

        int length = SizeClassOf(size);
        lock (_lock)
        {
            if (_buffers.TryGetValue(length, out var free) && free.TryDequeue(out var buffer))
                return buffer;
        }

        return new T[length];
    }

    /// <summary>Swaps the array for another without copying its contents.</summary>
    public void AllocExchange(ref T[]? buffer, int size)
    {
        var previous = buffer;
        buffer = AllocBuffer(size);
        if (previous != null)
            FreeBuffer(previous);
    }

    public T[] Resize(T[] old, int newSize)
    {
        if (old.Length > newSize)
            return old;

        var resized = AllocBuffer(newSize);
        old.CopyTo(resized, 0);
        FreeBuffer(old);
        return resized;
    }

    /// <summary>Return each array at most once, and do not use it afterwards.</summary>
    public void FreeBuffer(T[] data)
    {
        if (data.Length > maxSize)
            return;

        Array.Clear(data);
        lock (_lock)
        {
            if (!_buffers.TryGetValue(data.Length, out var free))
                _buffers[data.Length] = free = new Queue<T[]>();

            free.Enqueue(data);
        }
    }

    public void Clear()
    {
        lock (_lock)
            _buffers.Clear();
    }

    public override string ToString()
    {
        lock (_lock)
        {
            long reserved = _buffers.Sum(free => (long)free.Key * free.Value.Count);
            var lines = _buffers.Select(free => $"{free.Key}: {free.Value.Count}");
            return $"BufferManager reserved({reserved}):\n{string.Join('\n', lines)}";
        }
    }

    private static int SizeClassOf(int size) => size <= 0 ? 1 : (int)(uint.MaxValue >> BitOperations.LeadingZeroCount((uint)size));
}
