using System.Diagnostics.CodeAnalysis;

namespace GameServerProtocol.Sources.Snapshots;

/// <summary>The client's half of the snapshot stream: lays an update over the stored snapshot that it names as its source.</summary>
public static class SnapshotOverlay
{
    /// <summary>The whole new snapshot. It shares all that is unchanged with the source, which stays as it is.</summary>
    public static T Restore<T>(T source, T update) where T : class, new() => SnapshotWalk<RestoreRule, T>.Combine(source, update);

    /// <summary>Only the parts and list entries that the update touched, each of them complete.</summary>
    public static T ChangedParts<T>(T update, T restored) where T : class, new() => SnapshotWalk<ChangeRule, T>.Combine(update, restored);

    private static bool IsTouched<T>([NotNullWhen(true)] T? update) where T : class, new() =>
        update is not null && !update.Equals(SnapshotWalk<RestoreRule, T>.Empty);

    private sealed class RestoreRule : ISnapshotRule
    {
        public static T? OfValue<T>(T? source, T? update) where T : struct => update ?? source;

        // A room that no longer keeps the source sends everything again, and most of it is as it was.
        public static T? OfPart<T>(T? source, T? update) where T : class, new() =>
            source is not null && IsTouched(update) && !update.Equals(source) ? Restore(source, update) : source ?? update;

        public static List<T>? OfList<T>(List<T>? source, List<T>? update) where T : class, new()
        {
            if (update is null || source?.Count != update.Count)
                return update ?? source;

            List<T>? restored = null;
            for (var index = 0; index < update.Count; index++)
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
            for (var index = 0; index < update.Count; index++)
            {
                if (IsTouched(update[index]))
                    (changed ??= []).Add(restored[index]);
            }

            return changed;
        }
    }
}
