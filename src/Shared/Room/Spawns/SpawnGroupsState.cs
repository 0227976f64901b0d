using GameServerCommon.RandomProvider;
using GameServerProtocol.Sources.Data;

namespace TarvexPlugin.Services.Spawn;

/// <summary>One team's spawn points, and who has spawned on which.</summary>
public sealed class SpawnGroupsState(SpawnGroupData data)
{
    public SpawnGroupData Data => data;

    public Dictionary<string, byte> PointsOwnersMap { get; } = [];

    private int PointsAmount => Math.Max((int)data.PointsAmount, 1);

    /// <summary>With more players than points, the count starts over.</summary>
    public byte FixedPoint(int placeInTeam) => (byte)(placeInTeam % PointsAmount);

    /// <summary>The player's own point, else a free one, else any.</summary>
    public byte RandomPoint(string userId, IRandomProvider random)
    {
        if (PointsOwnersMap.TryGetValue(userId, out byte owned))
            return owned;

        var free = Enumerable.Range(0, PointsAmount).Where(point => !PointsOwnersMap.ContainsValue((byte)point)).ToList();
        return (byte)(free.Count > 0 ? free[random.Range(0, free.Count)] : random.Range(0, PointsAmount));
    }
}
