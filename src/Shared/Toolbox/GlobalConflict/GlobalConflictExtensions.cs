using ServerShared.GlobalConflict;

namespace ServerShared.Sources.GlobalConflict;

/// <summary>Which nodes a team reaches, and which points of interest a player may place.</summary>
public static class GlobalConflictExtensions
{
    /// <summary>Throws if the conflict has no map.</summary>
    public static NodeState[] GetNodes(this GlobalConflictState conflict) =>
        conflict.Map?.Nodes ?? throw new InvalidOperationException("The conflict has no map.");

    /// <summary>Throws if there is no such node.</summary>
    public static NodeState GetNode(this GlobalConflictState conflict, int id) => conflict.GetNodes().First(node => node.Id == id);

    public static bool OwnedByTeam(this NodeState node, string team) =>
        node.Owner == team || (node.NodeStatus == NodeStatus.Base && node.BaseForTeam == team);

    /// <summary>The neighbours of the team's nodes, except bases. A node is listed once for each link to it.</summary>
    public static IEnumerable<NodeState> GetReachableNodes(this GlobalConflictState conflict, string team, bool includeOwned) =>
        from held in conflict.GetNodes()
        where held.OwnedByTeam(team)
        from id in held.LinkedNodes ?? []
        let linked = conflict.GetNode(id)
        where linked.NodeStatus != NodeStatus.Base && (includeOwned || linked.Owner != team)
        select linked;

    public static bool IsGeneralPoi(this PointOfInterest poi) => poi.GeneralLevel > 0;

    public static bool IsTeamValid(this PointOfInterest poi, PlayerState? player) =>
        string.IsNullOrEmpty(poi.OwnerTeam) || player?.TeamId == poi.OwnerTeam;

    public static bool IsGeneralValid(this PointOfInterest poi, PlayerState? player) =>
        !poi.IsGeneralPoi() || player?.GeneralLevel == poi.GeneralLevel;

    /// <summary>Whether the point is on the map and still active at that time.</summary>
    /// <param name="onNode">0 for any node.</param>
    public static bool IsDeployed(this PointOfInterest poi, DateTime dt, int onNode = 0) =>
        poi.NodeId > 0 && poi.NextDeploy > dt && (onNode == 0 || onNode == poi.NodeId);

    public static bool IsDeployable(this PointOfInterest poi, PlayerState? player, DateTime dt) =>
        !poi.Auto && poi.IsGeneralValid(player) && poi.IsTeamValid(player) && poi.NextDeploy <= dt;
}
