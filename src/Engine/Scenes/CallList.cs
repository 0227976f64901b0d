namespace Brakmoor.Engine.Scenes;

/// <summary>The running components that override one per-frame callback, in the order in which they were enabled.</summary>
internal sealed class CallList(Callback callback)
{
    private readonly int _slot = BitOperations.TrailingZeroCount((int)callback);
    private Component?[] _components = new Component?[64];
    private int _count;
    private bool _hasGaps;

    public void Add(Component component)
    {
        if ((component.Overridden & callback) == 0 || component.Slots[_slot] != 0)
            return;

        if (_count == _components.Length)
            Array.Resize(ref _components, _count * 2);
        _components[_count] = component;
        component.Slots[_slot] = ++_count;
    }

    public void Remove(Component component)
    {
        ref int place = ref component.Slots[_slot];
        if (place == 0)
            return;

        _components[place - 1] = null;   // the list may be being iterated
        place = 0;
        _hasGaps = true;
    }

    public void CallAll()
    {
        if (_hasGaps)
            CloseGaps();

        // The try block is outside the inner loop for speed; after an exception the iteration resumes.
        Component? current = null;
        int next = 0;
        while (next < _count)
        {
            try
            {
                Walk(ref next, ref current);
            }
            catch (Exception exception)
            {
                current!.Report(callback, exception);
            }
        }
    }

    private void Walk(ref int next, ref Component? current)
    {
        for (int i = next; i < _count; i++)
        {
            next = i + 1;
            if (_components[i] is not { } component)
                continue;

            current = component;
            component.Run(callback);
        }
    }

    private void CloseGaps()
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
        {
            if (_components[i] is not { } component)
                continue;

            _components[kept] = component;
            component.Slots[_slot] = ++kept;
        }
        Array.Clear(_components, kept, _count - kept);
        _count = kept;
        _hasGaps = false;
    }
}
