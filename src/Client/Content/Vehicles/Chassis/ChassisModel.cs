using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Content;

/// <summary>The look of one chassis. Its mesh must fit the <see cref="Frame"/> and stay below the sweep of the guns.</summary>
public sealed record ChassisModel(string Id, Action<MeshBuilder> BuildBody)
{
    /// <summary>Rams, tails and wings beyond this do not collide: a longer hull would catch on ramps.</summary>
    private const float LongestHalfHull = 2.05f;

    private const float HullHalfWidth = 1.05f;

    /// <summary>Guns up to this far above the view rail stay below the battle camera's line of sight.</summary>
    private const float SightAboveRail = 1.3f;

    public required Livery Livery { get; init; }
    public required Guards Guards { get; init; }
    public required Tower Tower { get; init; }

    /// <summary>The position of the tower's ring.</summary>
    public required Vector3 TowerSeat { get; init; }

    /// <summary>The body on its tub, with the collar that the tower turns in.</summary>
    public void Build(MeshBuilder car)
    {
        car.Of(Surfaces.Dark).Shell(
            [new(-1.4f, Frame.Floor), new(1.3f, Frame.Floor), new(1.6f, 0.05f), new(1.6f, 0.3f), new(-1.6f, 0.3f), new(-1.6f, 0)], 0.48f);
        car.Of(Surfaces.Gunmetal).Drum(Axis.Y, 0, TowerSeat.Y - 0.14f, TowerSeat.Z, Tower.Radius + 0.05f, 0.28f, 0.02f, Tower.Radius + 0.02f);
        BuildBody(car);
    }

    internal SceneObject Create()
    {
        var mesh = VehicleMeshes.Get(Id, Build);
        var pivot = new SceneObject("WeaponPlatformPivot") { At = TowerSeat };
        var body = new SceneObject("Body")
        {
            At = TowerSeat,
            Components = [new BodySway()],
            Children = [new SceneObject("Mesh") { At = -TowerSeat, Components = [new MeshRenderer(mesh)] }],
        };
        var collider = new HullCollider(Hull(mesh.Bounds)) { SceneObject = { Layer = Layers.Vehicle } };
        var viewRail = VehicleBase.ViewRailAt(MathF.Max(VehicleBase.LowestView, TowerSeat.Y + Tower.Top - SightAboveRail));
        var chassis = new SceneObject
        {
            Components = [new ChassisView { WeaponPlatformPivot = pivot.Transform, Collider = collider }],
            Children = [collider, pivot, viewRail, body],
        };
        return Paintwork.Finish(chassis, Livery);
    }

    internal SceneObject CreateCorpse()
    {
        var mesh = VehicleMeshes.Get(Id, Build);
        return VehicleEffects.AsWreck(new SceneObject
        {
            Layer = Layers.Corpse,
            Components = [new MeshRenderer(mesh) { DetailDistances = VehicleMeshes.DetailDistances }, new HullCollider(Hull(mesh.Bounds))],
        });
    }

    /// <summary>
    /// A box up to the tower. Its lower ends are cut away, so that it slides up what the wheels can climb, and so are its corners,
    /// so that it glances off those of walls.
    /// </summary>
    private Vector3[] Hull(Bounds body)
    {
        Vector3[] quarter =
        [
            new(0.8f, -0.15f, 0.8f),
            new(0.55f, -0.05f, 1), new(1, -0.05f, 0.75f),
            new(0.55f, 0.6f, 1), new(1, 0.6f, 0.75f),
            new(0.75f, TowerSeat.Y, 0.6f),
        ];
        return
        [
            .. from x in (float[])[-HullHalfWidth, HullHalfWidth]
               from z in (float[])[MathF.Max(body.Min.Z, -LongestHalfHull), MathF.Min(body.Max.Z, LongestHalfHull)]
               from point in quarter
               select point * new Vector3(x, 1, z),
        ];
    }
}
