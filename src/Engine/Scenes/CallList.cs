namespace Brakmoor.Engine.Scenes;

/// <summary>The running components that override one per-frame callback, in the order in which they were enabled.</summary>
internal sealed class CallList(Callback callback)
{
    private readonly int _slot = BitOperations.TrailingZeroCount((int)callback);
    private readonly List<Component> _removed = [];   // since the gaps were last closed
    private Component?[] _components = new Component?[64];
    private int _count;

    public void Add(Component component)
    {
        ref int place = ref component.Slots[_slot];
        if ((component.Overridden & callback) == 0 || place > 0)
            return;

        // One that was switched off and on again keeps its place: at the end it could be called twice in a frame, or for ever.
        if (place < 0 && _removed.Remove(component))
        {
            place = -place;
            _components[place - 1] = component;
            return;
        }

        if (_count == _components.Length)
            Array.Resize(ref _components, _count * 2);
        _components[_count] = component;
        place = ++_count;
    }

    public void Remove(Component component)
    {
        ref int place = ref component.Slots[_slot];
        if (place <= 0)
            return;

        _components[place - 1] = null;   // the list may be being iterated
        place = -place;
        _removed.Add(component);
    }

    public void CallAll()
    {
        if (_removed.Count > 0)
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
        foreach (var component in _removed)
            component.Slots[_slot] = Math.Max(component.Slots[_slot], 0);   // above 0 if it is in another world's list by now
        _removed.Clear();
    }
}
