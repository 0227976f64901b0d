/*
 * Walks two snapshots member by member through SnapshotWalk, which calls the rule here that fits
 * each member's type. Between and the rules call each other, so nested parts are reduced down to
 * their single values.
 */
namespace GameServerProtocol.Sources.Snapshots;

/// <summary>The room's half of the snapshot stream: leaves out what the receiver already has.</summary>
/// <remarks>Null means unchanged, so a difference cannot express that a value has become null.</remarks>
public static class SnapshotDifference
{
    public static T Between<T>(T old, T current) where T : class, new() => SnapshotWalk<Rule, T>.Combine(old, current);

    private sealed class Rule : ISnapshotRule
    {
        public static T? OfValue<T>(T? old, T? current) where T : struct => Nullable.Equals(old, current) ? null : current;

        public static T? OfPart<T>(T? old, T? current) where T : class, new()
        {
            if (old is null)
                return current;

            return current is null || old.Equals(current) ? SnapshotWalk<Rule, T>.Empty : Between(old, current);
        }

        public static List<T>? OfList<T>(List<T>? old, List<T>? current) where T : class, new()
        {
            // Entries are matched by position, so when the lengths differ the whole current list
            // is sent.
            if (current is null || old?.Count != current.Count)
                return current;

            List<T>? differences = null;
            for (int index = 0; index < current.Count; index++)
            {
                if (ReferenceEquals(old[index], current[index]) || old[index].Equals(current[index]))
                    continue;

                // If only the second of three entries changed, the result is empty, difference,
                // empty, which keeps the positions for the client.
                differences ??= [.. Enumerable.Repeat(SnapshotWalk<Rule, T>.Empty, current.Count)];
                differences[index] = Between(old[index], current[index]);
            }

            return differences;
        }
    }
}
