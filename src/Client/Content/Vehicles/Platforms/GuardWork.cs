using Brakmoor.Engine.Modelling;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>Shapes a chassis's guards to a kind of running gear.</summary>
internal static class GuardWork
{
    /// <summary>From an axle to the underside of the guard above it.</summary>
    private const float Room = 0.6f;

    private const float Top = Frame.AxleHeight + Room;

    public static void Build(MeshBuilder model, Guards guards, SuspensionType kind) => model.Both(_ =>
    {
        var axles = Frame.Axles(kind);
        if (kind == SuspensionType.suspension_legs)
            Sockets(model, axles);
        else if (guards == Guards.Skirts)
            Skirts(model, hem: kind == SuspensionType.suspension_tank ? -0.34f : -0.1f);
        else if (kind == SuspensionType.suspension_tank)
            TrackGuard(model, guards);
        else
            WheelGuards(model, guards, axles);
    });

    private static void WheelGuards(MeshBuilder model, Guards guards, IReadOnlyList<Vector3> axles)
    {
        foreach (var axle in axles)
        {
            using (model.At(axle.X, 0, axle.Z))
                Guard(model, guards);
        }

        // Only four wheels leave room between them.
        if (axles.Count == 2)
            Sill(model, guards);
    }

    private static void Guard(MeshBuilder model, Guards guards)
    {
        switch (guards)
        {
            case Guards.Blades:
                model.Of(Surfaces.Main).Arch(
                    -0.16f, 0.24f, 0.045f, new(-0.5f, Top - 0.2f), new(-0.26f, Top), new(0.2f, Top), new(0.4f, Top - 0.1f));
                model.Of(Surfaces.Gunmetal).Rail(0.028f, new(-0.55f, 0.16f, 0.15f), new(-0.1f, Top, 0), new(-0.55f, 0.16f, -0.15f));
                break;
            case Guards.Flares:
                Vector2[] arch =
                    [new(-0.62f, -0.2f), new(-0.56f, 0.03f), new(-0.32f, Top), new(0.32f, Top), new(0.56f, 0.03f), new(0.62f, -0.2f)];
                model.Of(Surfaces.Main).Arch(-0.45f, 0.17f, 0.11f, arch);
                model.Of(Surfaces.Dark).Arch(0.17f, 0.26f, 0.06f, arch);
                model.Around(Axis.Y, 2, () => StoneGuard(model));
                break;
            case Guards.Wings:
                Vector2[] wing = [.. Forms.Arc(new(0, Frame.AxleHeight), Room, 165, 28, model.IsFar ? 4 : 8)];
                model.Of(Surfaces.Main).Arch(-0.42f, 0.22f, 0.1f, wing);
                model.Of(Surfaces.Trim).Arch(0.22f, 0.27f, 0.055f, wing);
                break;
            case Guards.Sheets:
                model.Of(Surfaces.MainDark).Arch(
                    -0.45f, 0.3f, 0.07f, new(-0.62f, -0.06f), new(-0.38f, Top), new(0.38f, Top), new(0.62f, -0.02f));
                model.Of(Surfaces.Rubber).Box(0.03f, -0.14f, -0.64f, 0.46f, 0.2f, 0.025f, 0);
                break;
        }
    }

    private static void StoneGuard(MeshBuilder model)
    {
        using (model.At(0, -0.06f, 0.69f, pitch: -19))
            model.Of(Surfaces.Dark).Plate(Patch.Front(0, 0, 0, 0.32f, 0.22f), 0.025f);
    }

    private static void Sill(MeshBuilder model, Guards guards)
    {
        switch (guards)
        {
            case Guards.Blades:
                model.Of(Surfaces.Trim).Fin(
                    0.45f, 0.86f, new(-0.6f, -0.2f), new(0.4f, -0.2f), new(0.6f, -0.08f), new(0.44f, 0.06f), new(-0.56f, 0.2f));
                model.Louvres(Patch.Flank(0.86f, -0.04f, -0.15f, 0.6f, 0.18f), 3);
                model.Of(Surfaces.Gunmetal).Tube(
                    0.032f, new(0.8f, -0.16f, -0.56f), new(1.06f, -0.16f, -0.4f), new(1.06f, -0.16f, 0.25f), new(0.8f, -0.16f, 0.46f));
                break;
            case Guards.Flares:
                model.Of(Surfaces.Main).Fin(
                    0.45f, 0.98f, new(-0.54f, -0.2f), new(0.54f, -0.2f),
                    new(0.6f, 0.06f), new(0.84f, 0.3f), new(-0.84f, 0.3f), new(-0.6f, 0.06f));
                model.Of(Surfaces.Trim).Box(1, -0.14f, 0, 0.2f, 0.14f, 1, 0.035f);
                model.Grille(Patch.Flank(0.98f, 0.1f, -0.2f, 0.44f, 0.16f), 4, Surfaces.Gunmetal);
                break;
            case Guards.Wings:
                model.Of(Surfaces.MainDark).Box(0.64f, 0.06f, 0, 0.36f, 0.48f, 1.3f);
                model.Of(Surfaces.Trim).Box(0.94f, -0.17f, 0, 0.5f, 0.06f, 1.2f);
                model.Of(Surfaces.Rubber).Ribs(Patch.Deck(1, -0.14f, 0, 0.3f, 1), 3, 0.5f, 0.015f);
                break;
            case Guards.Sheets:
                model.Of(Surfaces.Steel).Cask(Axis.Z, 0.86f, 0.03f, 0, 0.24f, 1);
                model.Of(Surfaces.Dark).Box(0.6f, 0.1f, 0, 0.3f, 0.3f, 0.7f, 0);
                break;
        }
    }

    private static void TrackGuard(MeshBuilder model, Guards guards)
    {
        if (guards == Guards.None)
            return;

        model.Of(Surfaces.Main).Arch(0.46f, 1.3f, 0.06f, new(-2.02f, 0.04f), new(-1.75f, Top), new(1.7f, Top), new(2.02f, 0.06f));
        model.Of(Surfaces.Trim).Box(1.3f, Top - 0.02f, 0, 0.05f, 0.16f, 3.2f, 0.012f);
    }

    private static void Skirts(MeshBuilder model, float hem)
    {
        model.Of(Surfaces.MainDark).Arch(0.46f, 1.32f, 0.07f, new(-2, 0.02f), new(-1.75f, Top), new(1.7f, Top), new(2, 0.04f));
        foreach (var (i, z) in Forms.Steps(-1.29f, 1.29f, 4).Index())
        {
            const float half = 0.41f, top = Top + 0.09f;
            Vector2[] plate =
            [
                new(z - half, hem + 0.12f), new(z - 0.29f, hem), new(z + 0.29f, hem), new(z + half, hem + 0.12f),
                new(z + half, top), new(z - half, top),
            ];
            model.Of(i == 1 ? Surfaces.Trim : Surfaces.Main).Fin(1.3f, 1.38f, plate);
            foreach (float along in Forms.Steps(z - 0.3f, z + 0.3f, 3))
                model.Of(Surfaces.Steel).Rivet(new(1.38f, top - 0.08f, along), Vector3.UnitX, 0.025f);
        }
    }

    private static void Sockets(MeshBuilder model, IReadOnlyList<Vector3> hips)
    {
        model.Of(Surfaces.MainDark).Fin(0.45f, 0.78f, new(-0.6f, -0.26f), new(0.6f, -0.26f), new(0.8f, 0.3f), new(-0.8f, 0.3f));
        model.Louvres(Patch.Flank(0.78f, 0, 0, 0.8f, 0.3f), 4);
        foreach (var hip in hips)
        {
            model.Of(Surfaces.Gunmetal).Drum(Axis.Y, hip.X - 0.1f, hip.Y + 0.06f, hip.Z, 0.27f, 0.56f, 0.03f);
            model.Of(Surfaces.Trim).Drum(Axis.Y, hip.X - 0.1f, hip.Y + 0.38f, hip.Z, 0.3f, 0.1f, 0.02f, 0.24f);
        }
    }
}
