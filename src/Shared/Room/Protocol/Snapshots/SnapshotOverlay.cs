using System.Diagnostics.CodeAnalysis;

namespace GameServerProtocol.Sources.Snapshots;

/// <summary>The client's half of the snapshot stream: applies an update to the stored snapshot that is its source.</summary>
public static class SnapshotOverlay
{
    /// <summary>Returns the full new snapshot. It shares unchanged parts with the source, which is not modified.</summary>
    public static T GetSnapshotFromDiff<T>(T source, T update) where T : class, new() =>
        SnapshotWalk<RestoreRule, T>.Combine(source, update);

    /// <summary>Only the parts and list entries that the update touched, each of them complete.</summary>
    public static T ChangedParts<T>(T update, T restored) where T : class, new() => SnapshotWalk<ChangeRule, T>.Combine(update, restored);

    private static bool IsTouched<T>([NotNullWhen(true)] T? update) where T : class, new() =>
        update is not null && !update.Equals(SnapshotWalk<RestoreRule, T>.Empty);

    private sealed class RestoreRule : ISnapshotRule
    {
        public static T? OfValue<T>(T? source, T? update) where T : struct => update ?? source;

        // A room that no longer stores the source sends everything again, mostly unchanged.
        public static T? OfPart<T>(T? source, T? update) where T : class, new() =>
            source is not null && IsTouched(update) && !update.Equals(source) ? GetSnapshotFromDiff(source, update) : source ?? update;

        public static List<T>? OfList<T>(List<T>? source, List<T>? update) where T : class, new()
        {
            if (update is null || source?.Count != update.Count)
                return update ?? source;

            List<T>? restored = null;
            for (int index = 0; index < update.Count; index++)
            {
                if (OfPart(source[index], update[index]) is { } part && part != source[index])
                    (restored ??= [.. source])[index] = part;
            }

            return restored ?? source;
        }
    }

    private sealed class ChangeRule : ISnapshotRule
    {
        public static T? OfValue<T>(T? update, T? restored) where T : struct => update;

        public static T? OfPart<T>(T? update, T? restored) where T : class, new() => IsTouched(update) ? restored : null;

        public static List<T>? OfList<T>(List<T>? update, List<T>? restored) where T : class, new()
        {
            if (update is null || restored is null)
                return null;

            if (update.Count > 0 && update.TrueForAll(static entry => IsTouched(entry)))
                return restored;

            List<T>? changed = null;
            for (int index = 0; index < update.Count; index++)
            {
                if (IsTouched(update[index]))
                    (changed ??= []).Add(restored[index]);
            }

            return changed;
        }
    }
}
