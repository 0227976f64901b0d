using Brakmoor.Client.Content;
using Brakmoor.Client.Core;

namespace Brakmoor.Playground.Maps;

/// <summary>A map without a battle's services: its visuals and its colliders.</summary>
internal static class MapStage
{
    /// <summary>The first point is allied, the last one hostile, and the enemy is capturing the middle.</summary>
    public static MapPlan AddTo(World world, SceneType map = SceneType.LumberMill)
    {
        var plan = MapScenes.PlanOf(map);
        world.Add(MapScenes.All[map].Create());
        world.Add(Battlefield.Solids(plan));
        ControlRing[] rings = [new() { Colour = Hue.OwnTeam }, new(), new() { Colour = Hue.OtherTeam }];
        rings[1].ShowProgress(0.6f, Hue.OtherTeam);
        foreach (var (spot, ring) in plan.ControlPoints.Zip(rings))
            world.Add(plan.Stand("ControlPoint", spot, ring));
        return plan;
    }
}
