using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Content;

/// <summary>The look of a suspension with four or six wheels.</summary>
/// <param name="BuildFace">Builds tread and hub around the y axis, with the outer face at the given height.</param>
public sealed record WheelSet(string Id, Action<MeshBuilder, float> BuildFace)
{
    /// <summary>The tyre beneath the tread (m).</summary>
    internal const float Carcass = Frame.WheelRadius - 0.035f;

    public SuspensionType Kind { get; init; } = SuspensionType.suspension_4x4;

    /// <summary>Where rubber and rim meet (m).</summary>
    public float Rim { get; init; } = 0.25f;

    public float Width { get; init; } = 0.4f;

    /// <summary>The tyre as seen from afar, without its lugs. Mud sticks to rubber, so a tyre with metal lugs is metal.</summary>
    public Surface FarTyre { get; init; } = Surfaces.Rubber;

    /// <summary>How many times as wide the rearmost wheels are.</summary>
    public float RearWidth { get; init; } = 1;

    /// <summary>Larger wheels sit higher, so that the vehicle rides as it was tuned.</summary>
    public float Size { get; init; } = 1;

    /// <summary>How far the wheels stand further out (m).</summary>
    public float Offset { get; init; }

    /// <summary>The colour of its coil springs; without one it has beams on leaf springs.</summary>
    public uint? Coils { get; init; }

    internal SuspensionSetupData Setup => new() { WheelSize = Size, WheelOffset = Offset, WheelHeightOffset = -Lift };

    private float Lift => (Size - 1) * Frame.WheelRadius;

    /// <summary>A wheel around the x axis, with its outer face towards +x.</summary>
    public void BuildWheel(MeshBuilder model)
    {
        float half = Width / 2, tread = model.IsFar ? Frame.WheelRadius : Carcass, shoulder = MathF.Min(0.07f, (tread - Rim) / 2);
        using (model.At(0, 0, 0, roll: -90))
        {
            Vector2[] wall = model.IsFar ? [new(tread, half)] : [new(tread, half - shoulder), new(tread - shoulder, half)];
            Vector2[] outside = [.. wall, new(Rim, half - 0.02f)];
            model.Of(model.IsFar ? FarTyre : Surfaces.Rubber).Lathe(
                [new(0, -half), .. wall.Reverse().Select(point => point with { Y = -point.Y }), .. outside], 0, 24);
            BuildFace(model, half);
        }
    }

    internal SceneObject Create()
    {
        var mesh = VehicleMeshes.Get(Id + "/wheel", BuildNearWheel);
        var centre = new CenterPosition();
        List<WheelPosition> markers = [];
        foreach (var station in Frame.Stations(Kind))
        {
            var tyre = new MeshRenderer(mesh);
            tyre.Transform.LocalRotation = Quaternion.Yaw(station.Side == Side.Left ? 180 : 0);
            tyre.Transform.LocalScale = Stretch(station.Number);
            var marker = new WheelPosition { Number = station.Number, WheelSide = station.Side };
            marker.SceneObject.Components = [new WheelView()];
            marker.SceneObject.Children = [tyre];
            centre.SceneObject.AddChild(station.Carry(marker));
            markers.Add(marker);
        }

        centre.SceneObject.AddComponent(new MeshRenderer(VehicleMeshes.Get(Id, BuildAxles, isBelowBody: true)));
        var transforms = new VehicleWheelsTransforms { CenterPosition = centre, WheelsViews = markers };
        return Paintwork.Finish(new SceneObject { Components = [new SuspensionView(), transforms], Children = [centre] }, Livery.Primer);
    }

    private Vector3 Stretch(int axle) => new(axle == 1 ? RearWidth : 1, 1, 1);

    private void BuildNearWheel(MeshBuilder model)
    {
        if (!model.IsFolded)
            BuildWheel(model);
    }

    private void BuildAxles(MeshBuilder model)
    {
        foreach (var (i, axle) in Frame.Axles(Kind).Index())
        {
            var hub = axle + new Vector3(Offset, Lift, 0);
            if (!model.IsFar)
                model.Of(Surfaces.Gunmetal).Drum(Axis.Z, 0, hub.Y + 0.04f, hub.Z, 0.17f, 0.3f, 0.05f, sides: 10);
            model.Both(_ =>
            {
                if (model.IsFar)
                    model.Of(Surfaces.Dark).Rail(0.07f, new(0.3f, Frame.Floor, hub.Z), hub);
                else if (Coils is { } colour)
                    BuildArms(model, hub, Fittings.Enamel(colour));
                else
                    BuildBeam(model, hub);
                if (!model.IsFolded)
                    return;

                using (model.At(Matrix4x4.CreateScale(Stretch(i + 1) * Size) * Matrix4x4.CreateTranslation(hub)))
                    BuildWheel(model);
            });
        }
    }

    private static void BuildArms(MeshBuilder model, Vector3 hub, Surface coil)
    {
        model.Of(Surfaces.Steel).Tube(
            0.034f, new(0.3f, -0.2f, hub.Z - 0.24f), hub - new Vector3(0.1f, 0.08f, 0), new(0.3f, -0.2f, hub.Z + 0.24f));
        model.Of(Surfaces.Dark).Tube(0.045f, new(0, hub.Y + 0.04f, hub.Z), hub);
        foreach (float z in Forms.Steps(hub.Z - 0.09f, hub.Z + 0.09f, 2))
            model.Spring(new(hub.X - 0.24f, hub.Y - 0.04f, z), new(0.5f, 0.24f, z), 0.06f, coil);
    }

    private static void BuildBeam(MeshBuilder model, Vector3 hub)
    {
        model.Of(Surfaces.Gunmetal).Tube(0.075f, hub with { X = 0 }, hub);
        for (int leaf = 0; leaf < 3; leaf++)
        {
            float reach = 0.5f - leaf * 0.12f, y = hub.Y + 0.13f - leaf * 0.03f;
            model.Arch(0.48f, 0.58f, 0.026f, new(hub.Z - reach, y + reach * 0.25f), new(hub.Z, y), new(hub.Z + reach, y + reach * 0.25f));
        }
        model.Piston(new(0.52f, 0.24f, hub.Z + 0.12f), new(0.68f, hub.Y, hub.Z + 0.06f), 0.045f);
    }
}
