using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Brakmoor.Engine.Scenes;

/// <summary>The callbacks of a component. The first three are repeated, and each has a <see cref="CallList"/>.</summary>
[Flags]
internal enum Callback
{
    FixedUpdate = 1 << 0,
    Update = 1 << 1,
    LateUpdate = 1 << 2,
    Created = 1 << 3,
    Enabled = 1 << 4,
    Start = 1 << 5,
    Disabled = 1 << 6,
    Destroyed = 1 << 7,
    ChildrenChanged = 1 << 8,

    // Called by a canvas or by physics, through interfaces.
    Draw = 1 << 9,
    Pointer = 1 << 10,
    Key = 1 << 11,
    Trigger = 1 << 12,
    Contact = 1 << 13,
}

/// <summary>A component's 1-based index in each call list: negative if it has just left the list, 0 if it is not in it.</summary>
[InlineArray(3)]
internal struct CallSlots
{
    private int _first;
}

/// <summary>Knows which callbacks a class overrides, so that the others cost nothing.</summary>
internal static class Overrides
{
    private static readonly ConcurrentDictionary<Type, Callback> Known = [];

    public static Callback Of(Type type) => Known.GetOrAdd(type, Find);

    private static Callback Find(Type type)
    {
        Callback found = 0;
        foreach (var callback in Enum.GetValues<Callback>())
            if (type.GetMethod($"On{callback}", BindingFlags.Instance | BindingFlags.NonPublic, [])?.DeclaringType != typeof(Component))
                found |= callback;
        return found;
    }
}
