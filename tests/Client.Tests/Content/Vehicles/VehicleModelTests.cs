/*
 * Checks the vehicle and weapon models against the definition tables: fit, loose parts, seats,
 * triangle counts and paint. The constructor loads the meshes before any test builds a vehicle.
 * Arm puts together chassis, suspension and weapons, and most tests measure its result.
 * AssertAllHoldTogether looks for loose parts with a CubeGrid, and Triangles adds up a model's
 * triangles at one level of detail.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Tests.Battle.Vehicles;
using Brakmoor.Shared.Stats;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Content;

public sealed class VehicleModelTests : VehicleTest
{
    private const int FarLevel = 3;

    /// <summary>
    /// Indexed by level of detail, from the finest at 0 to FarLevel, so a new level needs an entry
    /// here.
    /// </summary>
    private static readonly int[] TriangleBudgets = [45_000, 13_000, 8_000, 2_700];

    private readonly WeaponCreatorService _weapons;

    public VehicleModelTests() : base(DefinitionsLoader.LoadShipped())
    {
        VehicleCatalogue.LoadMeshes();
        _weapons = Load<WeaponCreatorService>();
    }

    /// <summary>The max gap that is not noticeable at the finest and at the coarsest level of detail (m).</summary>
    public static TheoryData<int, float> Gaps => new() { { 0, 0.03f }, { FarLevel, 0.06f } };

    [Fact]
    public void Every_suspension_of_the_tables_finds_its_markers_on_every_chassis_and_stands_on_the_ground()
    {
        foreach (string chassis in Tables.ChassisDefs.Select(row => row.Id).Append(VehicleCreatorService.PreviewChassisId))
        {
            // The added null builds the chassis without a suspension.
            foreach (string? suspension in Tables.SuspensionDefs.Select(row => row.Id).Append(null))
            {
                var vehicle = Creator.CreateVehicle(chassis, suspension, true, out float rideHeight, true);
                // The corners are transformed one by one because the box around a slanted part
                // could reach lower than the part itself. The ground lies rideHeight below the
                // vehicle's origin, hence the negative value expected below.
                float lowest = vehicle.VehicleView.SuspensionRenderersContainer!.Renderers.Cast<MeshRenderer>().Min(
                    part => part.Mesh.Corners().Min(corner => part.Transform.TransformPoint(corner).Y));

                // A foot stands at a slant, and its edge digs in.
                Assert.Equal(-rideHeight, lowest, vehicle.VehicleView.SuspensionView is LegsSuspensionView ? 0.05f : 0.03f);
                vehicle.SceneObject.DestroyNow();
            }
        }
    }

    [Theory, MemberData(nameof(Gaps))]
    public void No_part_floats_on_any_chassis_with_any_kind_of_suspension(int level, float gap)
    {
        var kinds = Tables.SuspensionDefs.DistinctBy(row => row.SuspensionType);
        // The first chassis is tried on all suspensions and the others on one of each type, each
        // also with none. With 5 chassis and 20 suspensions of 4 types that makes 21 + 4 * 5 = 41
        // vehicles instead of 105.
        AssertAllHoldTogether(
            level, gap,
            from chassis in Tables.ChassisDefs
            from suspension in (chassis == Tables.ChassisDefs[0] ? Tables.SuspensionDefs : kinds).Select(row => row.Id).Append(null)
            select ($"{chassis.Id} on {suspension}", Arm(chassis.Id, suspension, [])));
    }

    [Theory, MemberData(nameof(Gaps))]
    public void No_part_floats_on_a_tower_with_any_weapon_in_all_its_seats(int level, float gap)
    {
        // Chassis with the same tower radius are tried once. The tower hangs from an empty object
        // instead of a vehicle, so a gun that touches only the body would still count as loose.
        AssertAllHoldTogether(
            level, gap,
            from chassis in ChassisModels.All.DistinctBy(model => model.Tower.Radius)
            from weapon in Tables.WeaponDefs
            let tower = _weapons.CreateWeapons([weapon.Id, weapon.Id, weapon.Id], chassis.Id, World.Add(new SceneObject()).Transform, out _)
            select ($"{weapon.Id} on {chassis.Id}", tower.SceneObject));
    }

    [Fact]
    public void Every_slot_of_the_tables_has_a_seat_of_its_own_below_the_drivers_sight()
    {
        foreach (var slots in Tables.WeaponSlotDefs.GroupBy(slot => slot.ChassisId))
        {
            var vehicle = Arm(slots.Key, null, [.. slots.Select(slot => slot.DefaultWeaponId)]);
            var guns = vehicle.AllBelow<TurretView>().Select(gun => gun.Transform.Position);
            // Two guns in one seat share a position, and a missing gun has none, so either makes
            // the count too small.
            Assert.Equal(slots.Count(), guns.Distinct().Count());

            // The highest point of any gun may be less than 1.45 m above the middle of the view
            // rail.
            float top = vehicle.AllBelow<TurretView>().Max(gun => gun.SceneObject.Get<Renderer>()!.Bounds.Max.Y);
            Assert.True(top - vehicle.GetBelow<ViewRail>()!.MidPoint.Y < 1.45f, $"The guns of {slots.Key} hide what they aim at.");
        }
    }

    [Fact]
    public void Every_weapon_of_the_tables_stands_on_its_foot_and_fires_forwards_from_its_front()
    {
        foreach (var row in Tables.WeaponDefs)
        {
            var gun = _weapons.CreateWeapon(row.Id, null);
            var bounds = gun.SceneObject.Get<MeshRenderer>()!.Bounds;
            Assert.Equal(row.WeaponType, WeaponModels.All.Single(model => model.Id == row.Id).Size);
            Assert.True(bounds.Min.Y is > -0.03f and < 0.01f, $"{row.Id} reaches down to {bounds.Min.Y}.");
            Assert.True(bounds.Extents.X < 0.41f, $"{row.Id} reaches {bounds.Extents.X} to the side.");
            // A point one metre ahead of the muzzle, clamped to the gun's box, comes back to the
            // muzzle only if that lies on the front face. A muzzle inside the gun or in front of
            // it fails.
            Assert.Near(bounds.ClosestPoint(gun.ShootTransform.Position + Vector3.UnitZ), gun.ShootTransform.Position);
            Assert.Near(Vector3.UnitZ, gun.ShootTransform.Forward);
        }
    }

    [Fact]
    public void Parts_without_a_model_are_reported_and_do_not_keep_a_vehicle_from_being_built()
    {
        BalanceTables tables = new(BalanceTables.ShippedFolder);
        tables.Chassis.Add(tables.Chassis[0] with { Id = "vehicle_new" });
        tables.Suspensions.Add(tables.Suspensions[0] with { Id = "suspension_new", Type = SuspensionType.suspension_legs });
        tables.Weapons.Add(tables.Weapons[0] with { Id = "weapon_new", Kind = "rocket" });
        Tables.ChassisDefDict.Add("vehicle_new", new());
        Tables.SuspensionDefDict.Add("suspension_new", new() { SuspensionType = SuspensionType.suspension_legs });
        Tables.WeaponDefDict.Add("weapon_new", new());

        VehicleCatalogue.AddStandIns(World.Resources, tables);
        Assert.Equal(3, TakeErrors().Length);

        var vehicle = Arm("vehicle_new", "suspension_new", ["weapon_new", "weapon_vector"]);
        Assert.NotNull(vehicle.GetBelow<LegsSuspensionView>());
        Assert.Equal(["Rocket", "Bullet"], vehicle.AllBelow<TurretView>().Select(gun => gun.ProjectileEffectId));
    }

    [Fact]
    public void Every_vehicle_stays_within_the_triangle_budget_with_its_most_detailed_parts()
    {
        List<string> excesses = [];
        foreach (var (level, budget) in TriangleBudgets.Index())
        {
            // Chosen anew for each level, as the part with the most triangles up close need not
            // have the most from afar. The suspensions are compared on the same chassis, so only
            // their own triangles make the difference.
            string suspension = Tables.SuspensionDefs.Select(row => row.Id).MaxBy(id => Triangles(Arm("vehicle_mongoose", id, []), level))!;
            // Maps each weapon size to its costliest weapon. Filling every slot with the one for
            // its type gives a chassis its most expensive armament without trying all
            // combinations.
            var dearest = Tables.WeaponDefs.GroupBy(row => row.WeaponType).ToDictionary(
                size => size.Key, size => size.MaxBy(row => Triangles(_weapons.CreateWeapon(row.Id, null).SceneObject, level))!.Id);
            foreach (var slots in Tables.WeaponSlotDefs.GroupBy(slot => slot.ChassisId))
            {
                int triangles = Triangles(Arm(slots.Key, suspension, [.. slots.Select(slot => dearest[slot.SlotType])]), level);
                if (triangles > budget)
                    excesses.Add($"{slots.Key} on {suspension} has {triangles} at level {level}.");
            }
        }
        Assert.True(excesses.Count == 0, string.Join('\n', excesses));
    }

    [Theory]
    [InlineData("suspension_4x4_granny", 6)]
    [InlineData("suspension_6x6_outlander", 6)]
    [InlineData("suspension_tank_recruit", 7)]
    [InlineData("suspension_legs_spider", 9)]
    public void Small_moving_parts_need_no_draw_calls_of_their_own_from_afar(string suspension, int calls)
    {
        var vehicle = Arm("vehicle_mongoose", suspension, ["weapon_vector", "weapon_vector"]);
        // A renderer whose mesh has no triangles at the far level is not counted, so small parts
        // pass only if their own meshes are empty there.
        Assert.Equal(calls, vehicle.AllBelow<MeshRenderer>().Count(renderer => renderer.Mesh.Triangles(FarLevel) > 0));
    }

    [Fact]
    public void All_parts_of_a_vehicle_share_its_paint_and_team_light_and_other_vehicles_keep_theirs()
    {
        // Both vehicles have the same suspension and weapon, so colouring a material that they
        // share would give them the same paint and fail the comparison below.
        var enemy = Arm("vehicle_cobra", "suspension_tank_recruit", ["weapon_kain"]);
        var friend = Arm("vehicle_coyote", "suspension_tank_recruit", ["weapon_kain"]);
        Paintwork.ShowTeam(enemy, isOwnTeam: false);

        // Single demands one colour across all renderers of a vehicle, so a part left unpainted
        // fails as well.
        foreach (var property in (MaterialProperty[])[MaterialProperty.MainPaint, MaterialProperty.AccentPaint])
            Assert.NotEqual(Assert.Single(Colours(enemy, property)), Assert.Single(Colours(friend, property)));

        static IEnumerable<Colour> Colours(SceneObject vehicle, MaterialProperty property) =>
            vehicle.AllBelow<Renderer>().Select(renderer => renderer.Material.GetColour(property)).Distinct();
    }

    /// <summary>
    /// A null suspension leaves the chassis bare, and an empty list of weapons adds no guns.
    /// </summary>
    private SceneObject Arm(string chassis, string? suspension, string?[] weapons)
    {
        var vehicle = Creator.CreateVehicle(chassis, suspension, false, false);
        _weapons.CreateWeapons(weapons, chassis, vehicle.VehicleView.ChassisView.WeaponPlatformPivot, out _);
        return vehicle.SceneObject;
    }

    /// <summary>
    /// The gap is the size of the grid's cubes, so parts count as joined if their cubes touch. The
    /// models come from a lazy query: each is built when the loop asks for it and destroyed before
    /// the next, so they do not pile up in the world.
    /// </summary>
    private static void AssertAllHoldTogether(int level, float gap, IEnumerable<(string Name, SceneObject Model)> models)
    {
        List<string> loose = [];
        foreach (var (name, model) in models)
        {
            var pieces = new CubeGrid(model, level, gap).Pieces();
            // The largest piece comes first and is taken for the model itself; all others are
            // loose.
            loose.AddRange(pieces.Skip(1).Select(piece => $"{name}: from {piece.Min:F2} to {piece.Max:F2}"));
            model.DestroyNow();
        }
        Assert.True(loose.Count == 0, string.Join('\n', loose));
    }

    private static int Triangles(SceneObject model, int level) =>
        model.AllBelow<MeshRenderer>().Sum(renderer => renderer.Mesh.Triangles(level));
}
