using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>
/// A bare frame, which carries a suspension in previews without drawing the eye from it. It also replaces a chassis without a model.
/// </summary>
internal static class Ghost
{
    public static readonly ChassisModel Model = new(VehicleCreatorService.PreviewChassisId, Build)
    {
        Livery = Livery.Primer, Guards = Guards.None, Tower = Tower.Light, TowerSeat = new(0, 0.42f, 0),
    };

    private static void Build(MeshBuilder car)
    {
        car.Both(_ => car.Of(Surfaces.Main).Box(0.48f, 0.27f, 0, 0.14f, 0.18f, 3.4f));
        foreach (float z in Forms.Steps(-1.6f, 1.6f, 4))
            car.Of(Surfaces.Gunmetal).Box(0, 0.28f, z, 0.9f, 0.12f, 0.14f);
    }

    /// <summary>What is left on a tower of a weapon that has no model.</summary>
    public static void BuildBracket(MeshBuilder mount)
    {
        mount.Both(_ => mount.Of(Surfaces.Gunmetal).Box(0.11f, 0.02f, 0, 0.04f, 0.2f, 0.18f));
        mount.Of(Surfaces.Steel).Drum(Axis.X, 0, 0.06f, 0, 0.03f, 0.32f, 0);
    }
}
