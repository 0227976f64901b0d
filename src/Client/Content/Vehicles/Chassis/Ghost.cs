using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A bare frame, which carries a suspension in previews without drawing the eye from it.</summary>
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
}
