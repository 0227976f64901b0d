using Brakmoor.Client.Content;

namespace Brakmoor.Playground.Maps;

/// <summary>The lumber mill without a battle's services: what is seen, and what is driven on and into.</summary>
internal static class MillStage
{
    public static MapPlan Plan => LumberMillPlan.Map;

    /// <summary>The near point is ours, the far one theirs, and they are taking the middle.</summary>
    public static void AddTo(World world)
    {
        world.Add(world.Resources.Create(LumberMillScenery.Path)!);
        world.Add(Battlefield.Solids(Plan));
        ControlRing[] rings = [new() { Colour = Paintwork.OwnTeam }, new(), new() { Colour = Paintwork.OtherTeam }];
        rings[1].ShowProgress(0.6f, Paintwork.OtherTeam);
        foreach (var (spot, ring) in Plan.ControlPoints.Zip(rings))
            world.Add(Plan.Stand("ControlPoint", spot, ring));
    }
}
