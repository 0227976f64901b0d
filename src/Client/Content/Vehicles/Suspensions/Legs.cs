using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>The suspension with four legs, whose knees stand above their hips.</summary>
internal static class Legs
{
    public static SceneObject Create()
    {
        var root = new LegsRootPosition();
        var centre = new CenterPosition { SceneObject = { Children = [root] } };
        var wheels = Frame.Stations(SuspensionType.suspension_4x4);
        List<LegPosition> hips = [];
        List<Leg> legs = [];
        foreach (var (station, wheel) in Frame.Stations(SuspensionType.suspension_legs).Zip(wheels))
        {
            var hub = wheel.Place with { Y = Frame.WheelRadius - Frame.LegsRideHeight };
            var unseenWheel = new SceneObject("Wheel") { At = hub - station.Place };
            SceneObject thigh = new MeshRenderer(VehicleMeshes.Get("leg/thigh", BuildThigh));
            SceneObject shin = new MeshRenderer(VehicleMeshes.Get("leg/shin", BuildNearShin));
            var hip = station.Mark(
                new LegPosition { Number = station.Number, WheelSide = station.Side, WheelTransform = unseenWheel.Transform });
            hip.SceneObject.Children = [unseenWheel, thigh, shin];
            hips.Add(hip);
            legs.Add(new Leg(hip.Transform, thigh.Transform, shin.Transform));
        }

        root.SceneObject.Children = [.. hips];
        var view = new LegsSuspensionView
        {
            ParameterDamping = 10,
            LinearSpeedAnimationCoeff = 1 / Gait.Pace,
            AngularSpeedAnimationCoeff = 0.6f,
        };
        var transforms = new VehicleLegsTransforms { CenterPosition = centre, LegsPositions = hips, Height = Frame.LegsRideHeight };
        var gait = new Gait([.. legs], view.NoteStep);
        return Paintwork.Finish(
            new SceneObject { Components = [view, transforms, gait.Animator, gait], Children = [centre] }, Livery.Primer);
    }

    private static void BuildThigh(MeshBuilder model)
    {
        const float knee = Leg.ThighLength;
        model.Of(Surfaces.Gunmetal).Drum(Axis.X, 0, 0, 0, 0.17f, 0.3f, 0.025f);
        model.Box(0, 0, knee / 2, 0.16f, 0.16f, knee);
        var armour = model.Of(Surfaces.Main).Shell(
            [new(0.24f, -0.08f), new(knee - 0.1f, -0.1f), new(knee - 0.06f, 0.1f), new(0.62f, 0.17f), new(0.28f, 0.1f)], 0.14f);
        model.Both(_ => model.Of(Surfaces.Trim).Plate(armour.Flank(-0.06f, 0.09f), 0.02f));
        model.Piston(new(0, -0.17f, 0.08f), new(0, -0.15f, knee - 0.1f), 0.05f);
        model.Of(Surfaces.Steel).Drum(Axis.X, 0, 0, knee, 0.16f, 0.34f, 0.025f);
        model.Of(Surfaces.TeamLight with { Glow = 0.3f }).Drum(Axis.X, 0, 0, knee, 0.06f, 0.36f, 0);
        if (!model.IsFolded)
            return;

        using (model.At(0, 0, knee, pitch: Leg.RestingBend))
            BuildShin(model);
    }

    private static void BuildNearShin(MeshBuilder model)
    {
        if (!model.IsFolded)
            BuildShin(model);
    }

    private static void BuildShin(MeshBuilder model)
    {
        const float foot = Leg.ShinLength;
        var greave = model.Of(Surfaces.Main).Shell(
            [new(0.06f, -0.11f), new(0.95f, -0.07f), new(1, 0.09f), new(0.42f, 0.25f), new(0, 0.25f), new(-0.26f, 0.14f)],
            0.125f, taper: 0.03f);
        model.Of(Surfaces.Trim).Plate(greave.Deck(0.46f, 0.92f).Middle(0.8f), 0.025f);
        model.Of(Surfaces.Gunmetal).Rail(0.065f, new(0, 0, 0.9f), new(0, 0, foot - 0.1f));
        model.Spring(new(0, 0, 0.95f), new(0, 0, foot - 0.2f), 0.09f, Surfaces.Steel);
        model.Of(Surfaces.Trim).Spindle(0, 0, new(0, foot - 0.26f), new(0.1f, foot - 0.25f), new(0.15f, foot - 0.08f));
        model.Of(Surfaces.Rubber).Spindle(
            0, 0, new(0.15f, foot - 0.08f), new(0.17f, foot - 0.03f), new(0.12f, foot + 0.02f), new(0, foot + 0.03f));
    }
}
