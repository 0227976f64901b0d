/*
 * Keeps the points in one list, and each access to it takes the same lock. Team lookups search a
 * copied list, so GetTeamPoi runs its id search after the lock is released. The copy holds the
 * same PointOfInterest objects as the store, so changes to them show in both.
 */
namespace ServerShared.GlobalConflict;

/// <summary>The points of interest that are on the map. Thread-safe.</summary>
public sealed class DeployedPointsOfInterest(TimeProvider time)
{
    private readonly Lock _gate = new();
    private readonly List<PointOfInterest> _points = [];

    public int Count
    {
        get
        {
            lock (_gate)
                return _points.Count;
        }
    }

    public void AddDeployed(PointOfInterest? poi, bool skipExpired)
    {
        // Without skipExpired the date is not looked at, and a null point is ignored either way.
        if (poi == null || (skipExpired && poi.NextDeploy < time.GetUtcNow().UtcDateTime))
            return;

        lock (_gate)
            _points.Add(poi);
    }

    public PointOfInterest? GetTeamPoi(string poiId, string team) => GetTeamPois(team).Find(poi => poi.Id == poiId);

    public bool HasTeamPoi(string poiId, string team) => GetTeamPoi(poiId, team) != null;

    /// <summary>Returns a snapshot.</summary>
    public List<PointOfInterest> GetTeamPois(string team)
    {
        lock (_gate)
            return _points.FindAll(poi => poi.OwnerTeam == team);
    }
}
