/*
 * Renders a vehicle off screen and returns the picture as a sprite. Take builds a display model,
 * moves it to a separate layer, lets Frame place a temporary camera by the model's bounds, draws
 * once, destroys both objects and reads the pixels back.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Engine.Graphics;
using Menu.VehiclesManagement;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Takes the picture of a vehicle with all its parts, for its card in the deck.</summary>
internal static class VehiclePortrait
{
    private const int Width = 400, Height = 208, StudioLayer = 30;

    /// <summary>Degrees; narrow, so that the near wheel does not swell.</summary>
    private const float FieldOfView = 18;

    private static readonly Quaternion Pose = Quaternion.Yaw(128), View = Quaternion.Euler(14, 0, 0);

    /// <summary>None in a world without a window.</summary>
    public static Sprite? Take(World world, VehicleDescriptor descriptor)
    {
        if (world.Stage.Painter == null)
            return null;

        var vehicle = new DisplayVehicleBuilder().CreateVehicle(descriptor, spawnShadow: false, out float rideHeight).SceneObject;
        // The camera's mask holds just this layer's bit, which keeps objects on other layers out
        // of the picture.
        vehicle.ChangeLayersRecursively(StudioLayer);
        vehicle.Transform.TeleportTo(Vector3.UnitY * rideHeight, Pose);

        using var target = new RenderTarget(Width, Height);
        var camera = new Camera { Target = target, Portrait = Looks.Hangar, Layers = 1 << StudioLayer, FieldOfView = FieldOfView };
        world.Add(camera);
        // The bounds are merged after the vehicle has been turned and raised, so they fit the pose
        // that is drawn.
        Frame(camera, vehicle.AllBelow<MeshRenderer>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds)));
        camera.Draw();

        foreach (var used in (SceneObject[])[vehicle, camera])
        {
            used.IsActive = false;
            used.Destroy();
        }

        return Sprite.FromTexture(descriptor.State.Id, target.ReadPixels());
    }

    private static void Frame(Camera camera, Bounds subject)
    {
        // The larger need wins: the height with a fifth to spare, or the width converted by the
        // aspect. Extents of 2.5 by 1 at 400 by 208 give max(1.2, 1.3) = 1.3, and so a distance of
        // about 8.2.
        float halfHeight = Math.Max(subject.Extents.Y * 1.2f, subject.Extents.X / camera.Aspect);
        float distance = halfHeight / MathF.Tan(FieldOfView * MathX.Deg2Rad / 2);
        camera.Transform.SetPositionAndRotation(subject.Centre - View.Rotate(Vector3.UnitZ) * distance, View);
    }
}
