/*
 * Stores the elements in one array that never grows, with _oldest marking where the list starts.
 * Callers use logical indexes from 0 (oldest) to Count - 1 (newest), and Slot maps them to array
 * positions, wrapping at the end. Each change raises _version, which lets a running enumeration
 * notice it. There is no locking, so threads that share a buffer must synchronize themselves.
 */
using System.Collections;

namespace MorvelLib.Utils;

/// <summary>A list of fixed capacity, oldest element first, in which adding to a full list overwrites the oldest.</summary>
public sealed class RingBuffer<T> : IList<T>
{
    private readonly T[] _buffer;
    private int _oldest;
    private long _version;

    public RingBuffer(int capacity)
    {
        if (capacity < 1)
            throw new ArgumentException("Must be greater than zero", nameof(capacity));

        _buffer = new T[capacity];
    }

    public int Capacity => _buffer.Length;

    public int Count { get; private set; }

    public bool IsFull => Count == Capacity;

    public bool IsReadOnly => false;

    /// <summary>Writing inserts; it does not replace.</summary>
    public T this[int index]
    {
        get => Slot(Checked(index, Count - 1));
        set => Insert(index, value);
    }

    public void Add(T item)
    {
        // In a full buffer, index Count wraps to the oldest element's slot, so this write replaces
        // it and _oldest must then move on. With capacity 3 and _oldest 1, the slot is (1 + 3) % 3
        // = 1 and _oldest becomes 2.
        Slot(Count) = item;
        if (IsFull)
            _oldest = (_oldest + 1) % Capacity;
        else
            Count++;

        _version++;
    }

    /// <summary>Inserting into the middle of a full buffer pushes the newest element out.</summary>
    public void Insert(int index, T item)
    {
        if (Checked(index, Count) == Count)
        {
            Add(item);
            return;
        }

        Count = Math.Min(Count + 1, Capacity);
        // Runs from the newest end down so that each element is copied before it is overwritten.
        // Inserting x at 1 into a full a, b, c gives a, x, b.
        for (int target = Count - 1; target > index; target--)
            Slot(target) = Slot(target - 1);

        Slot(index) = item;
        _version++;
    }

    public void RemoveAt(int index)
    {
        for (int target = Checked(index, Count - 1); target < Count - 1; target++)
            Slot(target) = Slot(target + 1);

        Count--;
        // Clears the vacated slot so that the buffer no longer keeps a removed object alive.
        Slot(Count) = default!;
        _version++;
    }

    public bool Remove(T item)
    {
        int index = IndexOf(item);
        if (index < 0)
            return false;

        RemoveAt(index);
        return true;
    }

    public void Clear()
    {
        Array.Clear(_buffer);
        _oldest = 0;
        Count = 0;
        _version++;
    }

    public int IndexOf(T item)
    {
        for (int index = 0; index < Count; index++)
        {
            if (EqualityComparer<T>.Default.Equals(item, Slot(index)))
                return index;
        }

        return -1;
    }

    public bool Contains(T item) => IndexOf(item) >= 0;

    public void CopyTo(T[] array, int arrayIndex)
    {
        for (int index = 0; index < Count; index++)
            array[arrayIndex + index] = Slot(index);
    }

    public IEnumerator<T> GetEnumerator()
    {
        long version = _version;
        for (int index = 0; index < Count; index++)
        {
            // Checked on each step, so a change made inside a foreach body throws when the next
            // element is requested, unless the loop has already reached Count.
            if (version != _version)
                throw new InvalidOperationException("Collection changed");

            yield return Slot(index);
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private ref T Slot(int index) => ref _buffer[(_oldest + index) % Capacity];

    private static int Checked(int index, int highest) => index >= 0 && index <= highest ? index : throw new IndexOutOfRangeException();
}
