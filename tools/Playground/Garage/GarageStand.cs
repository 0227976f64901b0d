using Brakmoor.Client.Content;
using Brakmoor.Playground.Picture;
using Brakmoor.Playground.Ui;
using Common.Core.Features.Stats;

namespace Brakmoor.Playground.Garage;

/// <summary>Any chassis, suspension and weapons, turning on the hangar's stand, with their stats beside them.</summary>
internal sealed class GarageStand : Element
{
    private const float DegreesPerSecond = 18;
    private const int Levels = 10, Tiers = 3;

    private readonly Showroom _showroom;
    private readonly Panel _parts, _figures;
    private SceneObject? _vehicle;
    private Outfit _outfit;
    private int _tier = 1, _level = 1;
    private float _heading = 214;

    private GarageStand(Showroom showroom)
    {
        _showroom = showroom;
        _outfit = showroom.OutfitOf(showroom.Tables.ChassisDefs[0].Id);
        Children =
        [
            _parts = new Panel { Left = Space.Panel, Top = 120, Width = 420, Flow = Flow.Column, Padding = Space.Part, Gap = Space.Inner },
            _figures = new Panel { Right = Space.Panel, Top = 120, Width = 480, Flow = Flow.Column, Padding = Space.Part },
        ];
    }

    protected override void OnStart()
    {
        ListParts();
        Mount(_outfit);
    }

    protected override void OnUpdate() => _vehicle?.Transform.Rotation = Quaternion.Yaw(_heading += DegreesPerSecond * Clock.Delta);

    [Page("garage-stand", "Any chassis, suspension and weapons on the stand, with their figures. Drag to look around.")]
    private static void Show(World world)
    {
        world.Add(world.Resources.Create(HangarRoom.Path)!);
        world.Add(Orbit.Camera(new(-1.6f, 1.9f, -9.3f), new(0, 1.28f, 0), fieldOfView: 41));
        world.Add(new Canvas { Children = [new GarageStand(new Showroom()) { Inset = 0 }] });
    }

    private void ListParts()
    {
        var tables = _showroom.Tables;
        string?[] suspensions = [.. tables.SuspensionDefs.Select(row => row.Id), null];
        string?[] weapons = [.. tables.WeaponDefs.Select(row => row.Id), null];
        _parts.Children =
        [
            Choice([.. tables.ChassisDefs.Select(row => row.Id)], _outfit.Chassis, id =>
            {
                Mount(_showroom.OutfitOf(id!));
                ListParts();
            }),
            Choice(suspensions, _outfit.Suspension, id => Mount(_outfit with { Suspension = id })),
            .. _outfit.Weapons.Select((weapon, slot) => Choice(weapons, weapon, id => Mount(_outfit.WithWeapon(slot, id)))),
            new Stepper(Tiers, _tier - 1, index => $"Tier {index + 1}", index => Upgrade(index + 1, _level)),
            new Stepper(Levels, _level - 1, index => $"Level {index + 1}", index => Upgrade(_tier, index + 1)),
        ];
    }

    private Stepper Choice(string?[] ids, string? chosen, Action<string?> choose) =>
        new(ids.Length, Array.IndexOf(ids, chosen), index => _showroom.NameOf(ids[index]), index => choose(ids[index]));

    private void Upgrade(int tier, int level)
    {
        _tier = tier;
        _level = level;
        ListFigures();
    }

    private void Mount(Outfit outfit)
    {
        _vehicle?.DestroyNow();
        _vehicle = _showroom.Show(_outfit = outfit, Vector3.Zero, _heading);
        ListFigures();
    }

    private void ListFigures()
    {
        var stats = _showroom.StatsOf(_outfit, _tier, _level);
        string[] weapons = [.. _outfit.Weapons.OfType<string>()];
        int energyUsed = weapons.Sum(id => _showroom.Tables.WeaponDefDict[id].EnergyCost);
        List<StatLine> lines =
        [
            new("bolt", "Rating", $"{(int)stats.GetStatValuesInChildren<float>(StatId.BattleForce).Sum()}"),
            new("heart", "Health", $"{stats.GetStatValue<float>(StatId.Health):F0}"),
            new("speed", "Speed, m/s", $"{stats.GetStatValue<float>(StatId.Speed):F1}"),
            new("energy", "Energy", $"{energyUsed} / {stats.GetStatValue<float>(StatId.Energy):F0}"),
        ];
        foreach (var (id, weapon) in weapons.Zip(stats.GetChildren(_ => true)))
        {
            string magazine = $"{weapon.GetStatValue<int>(StatId.ProjectilesAmount)} x {weapon.GetStatValue<float>(StatId.Damage):F0}";
            lines.Add(new("damage", _showroom.NameOf(id), magazine));
            lines.Add(new("reload", "Reload, s", $"{weapon.GetStatValue<float>(StatId.WeaponReloadTime):F1}"));
            lines.Add(new("crosshair", "Range, m", $"{weapon.GetStatValue<float>(StatId.MaxShootRange):F0}"));
        }
        foreach (var (i, line) in lines.Index())
            line.IsStriped = i % 2 == 1;
        _figures.Children = [.. lines];
    }

    /// <summary>Cycles through choices.</summary>
    private sealed class Stepper : Element
    {
        public Stepper(int count, int chosen, Func<int, string> nameOf, Action<int> choose)
        {
            var name = new Label { Value = nameOf(chosen), Grow = 1, Align = 0.5f };
            Flow = Flow.Row;
            Height = 56;
            Children =
                [new IconButton("back", 56) { Clicked = () => Step(-1) }, name, new IconButton("arrow", 56) { Clicked = () => Step(1) }];

            void Step(int by)
            {
                chosen = (chosen + by + count) % count;
                name.Value = nameOf(chosen);
                choose(chosen);
            }
        }
    }
}
