using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A weapon tower: a rotating ring with a tilting cradle that has seats on the left, on the right and on top.</summary>
public sealed record Tower
{
    /// <summary>Side seats are this far below the cradle's axis, so that barrels are level with it.</summary>
    private const float SeatDrop = 0.2f;

    private const float TopSeat = 0.27f, GunHeight = 0.55f;

    public static readonly Tower Light = new("light", BuildPost) { Radius = 0.34f, Height = 0.5f, Reach = 0.54f };
    public static readonly Tower Medium = new("medium", BuildFork) { Radius = 0.42f, Height = 0.56f, Reach = 0.6f };
    public static readonly Tower Heavy = new("heavy", BuildCupola) { Radius = 0.56f, Height = 0.62f, Reach = 0.64f };

    private readonly string _name;
    private readonly Action<MeshBuilder, Tower> _buildStand;

    private Tower(string name, Action<MeshBuilder, Tower> buildStand) => (_name, _buildStand) = (name, buildStand);

    public float Radius { get; private init; }

    /// <summary>From the ring to the cradle's axis.</summary>
    public float Height { get; private init; }

    /// <summary>From the middle to a side seat.</summary>
    public float Reach { get; private init; }

    /// <summary>The slot of the top seat, if the chassis has three. The others are left and right.</summary>
    public int? TopSlot { get; init; }

    /// <summary>About how far its guns reach above the ring.</summary>
    public float Top => Height + GunHeight + (TopSlot == null ? -SeatDrop : TopSeat);

    /// <summary>The height of the underside of level guns above the ring.</summary>
    public float Clearance => Height - SeatDrop;

    internal SceneObject Create(Livery livery)
    {
        List<SceneObject> seats = [Seat(-Reach, -SeatDrop), Seat(Reach, -SeatDrop)];
        seats.Insert(TopSlot ?? seats.Count, Seat(0, TopSeat));
        var cradle = new SceneObject("Cradle")
        {
            At = new(0, Height, 0),
            Components = [new MeshRenderer(VehicleMeshes.Get($"tower/{_name}/cradle", BuildNearCradle))],
            Children = seats,
        };
        var ring = new SceneObject("Ring")
        {
            Components = [new MeshRenderer(VehicleMeshes.Get($"tower/{_name}", BuildRing))],
            Children = [cradle],
        };
        var controller = new WeaponPlatformController
        {
            VerticalJoint = ring.Transform,
            HorizontalJoint = cradle.Transform,
            WeaponsRoot = [.. seats.Select(seat => seat.Transform)],
        };
        return Paintwork.Finish(new SceneObject { Components = [controller], Children = [ring] }, livery);

        static SceneObject Seat(float x, float y) => new("Seat") { At = new(x, y, 0) };
    }

    private void BuildRing(MeshBuilder model)
    {
        model.Of(Surfaces.Dark).Drum(Axis.Y, 0, 0.02f, 0, Radius - 0.04f, 0.06f, 0);
        model.Of(Surfaces.Main).Lathe(
            [new(Radius - 0.04f, 0.04f), new(Radius, 0.04f), new(Radius, 0.12f), new(Radius * 0.68f, 0.21f), new(0, 0.21f)], 0.014f);
        model.Around(Axis.Y, 4, () => model.Of(Surfaces.TeamLight).Coat(Patch.Front(0, 0.08f, Radius, Radius * 0.5f, 0.055f)));
        _buildStand(model, this);
        if (!model.IsFolded)
            return;

        using (model.At(0, Height, 0))
            BuildCradle(model);
    }

    private void BuildNearCradle(MeshBuilder model)
    {
        if (!model.IsFolded)
            BuildCradle(model);
    }

    private void BuildCradle(MeshBuilder model)
    {
        var head = model.Of(Surfaces.Main).Shell(
            [new(-0.2f, -0.1f), new(0.16f, -0.13f), new(0.27f, -0.04f), new(0.27f, 0.12f), new(0.17f, 0.23f), new(-0.2f, 0.23f)], 0.115f);
        model.Window(head.Front(-0.02f, 0.1f).Middle(0.85f));
        model.Light(head.Back(0.08f, 0.17f).Middle(0.75f), Surfaces.TeamLight);
        model.Of(Surfaces.Gunmetal).Box(0, TopSeat - 0.025f, -0.02f, 0.18f, 0.05f, 0.3f, 0.01f);
        model.Drum(Axis.X, 0, 0, 0, 0.07f, 0.5f, 0.01f);
        model.Both(_ =>
        {
            model.Of(Surfaces.Gunmetal).Box(0.235f, -0.08f, 0, 0.045f, 0.32f, 0.2f, 0.012f);
            model.Box((Reach + 0.33f) / 2, -SeatDrop - 0.025f, 0, Reach - 0.09f, 0.05f, 0.3f, 0.012f);
        });
    }

    private static void BuildPost(MeshBuilder model, Tower tower) => model.Both(_ =>
    {
        model.Of(Surfaces.Trim).Rail(0.042f, new(0.17f, 0.14f, 0.19f), new(0.16f, tower.Height, 0), new(0.17f, 0.14f, -0.19f));
        model.Of(Surfaces.Trim).Drum(Axis.X, 0.16f, tower.Height, 0, 0.1f, 0.09f);
        model.Piston(new(0.05f, 0.18f, -0.1f), new(0.05f, tower.Height - 0.06f, -0.14f), 0.035f);
    });

    private static void BuildFork(MeshBuilder model, Tower tower) => model.Both(_ =>
    {
        float top = tower.Height + 0.14f;
        model.Of(Surfaces.Trim).Fin(
            0.125f, 0.205f, new(-0.26f, 0.14f), new(0.24f, 0.14f),
            new(0.13f, top - 0.06f), new(0.06f, top), new(-0.1f, top), new(-0.18f, top - 0.1f));
        model.Spring(new(0.065f, 0.2f, -0.25f), new(0.065f, tower.Height - 0.06f, -0.14f), 0.04f, Surfaces.Steel);
    });

    private static void BuildCupola(MeshBuilder model, Tower tower)
    {
        var housing = model.Of(Surfaces.Main).Shell(
            [new(-0.56f, 0.16f), new(0.5f, 0.16f), new(0.3f, 0.36f), new(-0.5f, 0.36f)], 0.34f, lean: 0.4f);
        model.Louvres(housing.Back(0.2f, 0.33f).Middle(0.8f), 2);
        model.Of(Surfaces.Trim).Plate(housing.Front(0.19f, 0.33f).Middle(0.85f), 0.025f);
        model.Both(_ =>
        {
            float top = tower.Height + 0.15f;
            model.Of(Surfaces.Trim).Fin(
                0.12f, 0.21f, new(-0.4f, 0.3f), new(0.28f, 0.3f), new(0.2f, top - 0.08f), new(0.1f, top), new(-0.2f, top));
            model.Piston(new(0.06f, 0.33f, -0.44f), new(0.06f, tower.Height, -0.18f), 0.04f);
        });
    }
}
