using Brakmoor.Client.Battle.Vehicles;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Content;

/// <summary>Platform templates: the mounts for one kind of running gear, and a chassis's guards shaped to it.</summary>
internal static class Platforms
{
    /// <summary>Bricks lie under the tub.</summary>
    private const float BrickTrack = 0.42f;

    public static SceneObject Create(SuspensionType kind, Guards guards, Livery livery)
    {
        var centre = new CenterPosition();
        var mesh = VehicleMeshes.Get($"platform/{guards}/{kind}", model => GuardWork.Build(model, guards, kind), isBelowBody: true);

        // Guards cast no shadow: those of the body and the running gear cover it.
        var guardWork = new MeshRenderer(mesh) { Shadow = Shadow.None };
        var platform = new SceneObject { Components = [new PlatformView(), guardWork], Children = [centre] };
        platform.Components = kind switch
        {
            SuspensionType.suspension_tank => ForTracks(centre),
            SuspensionType.suspension_legs => ForLegs(centre),
            _ => ForWheels(centre, kind),
        };
        return Paintwork.Finish(platform, livery);
    }

    private static Component[] ForWheels(CenterPosition centre, SuspensionType kind)
    {
        var stations = Frame.Stations(kind).ToArray();
        WheelPosition[] wheels = [.. stations.Select(station => new WheelPosition { Number = station.Number, WheelSide = station.Side })];
        BrickPosition[] bricks =
        [
            .. from station in stations
               let underTub = station with { Place = station.Place with { X = MathF.Sign(station.Place.X) * BrickTrack } }
               select underTub.Mark(new BrickPosition { Number = station.Number, Side = station.Side }),
        ];
        centre.SceneObject.Children = [.. stations.Zip(wheels, (station, wheel) => station.Carry(wheel)), .. bricks];
        var transforms = new VehicleWheelsTransforms { CenterPosition = centre, WheelsViews = wheels, BrickPositions = bricks };
        return [transforms, new VehicleWheelsConstructionSettings { Transforms = transforms, WheelRadius = Frame.WheelRadius }];
    }

    private static Component[] ForTracks(CenterPosition centre)
    {
        var transforms = new VehicleTankTransforms { CenterPosition = centre, TankWheelsPositions = Tracks.AddMarkers(centre) };
        return [transforms, new VehicleTankConstructionSettings { Transforms = transforms }];
    }

    private static Component[] ForLegs(CenterPosition centre)
    {
        LegPosition[] hips =
        [
            .. from station in Frame.Stations(SuspensionType.suspension_legs)
               select station.Mark(new LegPosition { Number = station.Number, WheelSide = station.Side }),
        ];
        centre.SceneObject.Children = [.. hips];
        var transforms = new VehicleLegsTransforms { CenterPosition = centre, LegsPositions = hips };
        return [transforms, new VehicleLegsConstructionSettings { Transforms = transforms }];
    }
}
