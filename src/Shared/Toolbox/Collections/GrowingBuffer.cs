namespace ServerShared.Sources;

/// <summary>One array that is replaced by a larger one on demand.</summary>
public sealed class GrowingBuffer<T>(int initialSize)
{
    public T[] Array { get; private set; } = new T[initialSize];

    public ArraySegment<T> GetSegment(int offset, int size) => new(Array, offset, size);

    public void EnsureSize(int size, bool copy)
    {
        if (Array.Length >= size)
            return;

        var larger = new T[size];
        if (copy)
            Array.CopyTo(larger, 0);

        Array = larger;
    }
}
