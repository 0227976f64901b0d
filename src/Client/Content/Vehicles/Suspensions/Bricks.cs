using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Content;

/// <summary>What a vehicle without suspension stands on.</summary>
internal static class Bricks
{
    public static SceneObject Create()
    {
        var mesh = VehicleMeshes.Get("bricks", Build);
        BrickPosition[] bricks =
        [
            .. from station in Frame.Stations(SuspensionType.suspension_4x4)
               select station.Mark(new BrickPosition { Number = station.Number, Side = station.Side }),
        ];
        foreach (var brick in bricks)
            brick.SceneObject.Components = [new BrickView(), new MeshRenderer(mesh)];

        var centre = new CenterPosition { SceneObject = { Children = [.. bricks] } };
        var transforms = new VehicleWheelsTransforms { CenterPosition = centre, BrickPositions = bricks };
        return Paintwork.Finish(new SceneObject { Components = [new SuspensionView(), transforms], Children = [centre] }, Livery.Primer);
    }

    private static void Build(MeshBuilder model)
    {
        model.Surface = new Surface(0xa8553a, Gloss: 0.08f, Wear: 0.4f);
        model.Variety = 0.2f;
        foreach (float offset in Forms.Steps(-0.11f, 0.11f, 2))
        {
            model.Box(0.1f * offset, 0.055f, offset, 0.6f, 0.11f, 0.2f, 0.012f);
            model.Box(offset * 1.4f, 0.165f, 0, 0.2f, 0.11f, 0.44f, 0.012f);
        }
    }
}
