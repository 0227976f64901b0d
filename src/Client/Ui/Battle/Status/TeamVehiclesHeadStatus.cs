/*
 * Shows one team's vehicles as a row of icons beside a text with two counts. Refresh reads all
 * figures from the services again instead of adding or subtracting, so a repeated call does no
 * harm. It runs at the start and after every spawn or destruction, whichever team that concerns.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>An icon for each vehicle a team has on the field, and its remaining and total vehicle counts.</summary>
public sealed class TeamVehiclesHeadStatus : BattleWidget
{
    private const int MaxOnField = 6;

    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly VehicleSpawnService _VehicleSpawnService = null!;

    private readonly ElementCounterWidgetGroup _ElementCounter = new();
    private readonly Note _VehiclesAmount = new() { Width = 72, Align = .5f };
    private readonly bool _isOwn;

    public TeamVehiclesHeadStatus(bool isOwn, Colour colour)
    {
        _isOwn = isOwn;
        // The icons are created once; Refresh only changes how many of them count as active.
        var marks = new Row { Gap = 4, Children = [.. Enumerable.Range(0, MaxOnField).Select(_ => Mark(colour).SceneObject)] };

        // The sides face each other, and both count from the outside as their scores do.
        marks.Box.LocalScale = new Vector3(isOwn ? 1 : -1, 1, 1);
        Width = 256;
        Components = [_ElementCounter];
        Children =
        [
            new Plate(Hue.OverBattle)
            {
                Inset = 0, Cut = 8, CatchesPointer = false, Flow = Flow.CentredRow, Gap = 4,
                Children = isOwn ? [_VehiclesAmount, marks] : [marks, _VehiclesAmount],
            },
        ];
    }

    public void Refresh()
    {
        byte team = _isOwn ? _GameQueryService.AlliedTeamId : _GameQueryService.HostileTeamId;
        _ElementCounter.SetActiveElements(_VehicleSpawnService.VehicleControllers.Count(vehicle => vehicle.TeamIndex == team));
        // In this verbatim string the backslash is a plain character: 5 alive of 8 reads 5\8.
        _VehiclesAmount.Value = $@"{_VehicleSpawnService.GetTeamAliveVehiclesAmount(team)}\{_GameQueryService.TeamVehiclesCount(team)}";
    }

    protected override void Connect()
    {
        this.Listen<VehicleSpawnedSignal>(_ => Refresh());
        this.Listen<VehicleDestroyedSignal>(_ => Refresh());
    }

    /// <summary>
    /// Vehicles that spawned before Connect sent their signals unheard, so one count is needed
    /// here.
    /// </summary>
    protected override void OnStart() => Refresh();

    private static Icon Mark(Colour colour)
    {
        var mark = new Icon("chassis-medium", 24);
        // The counter component takes the icon as an argument, so it can be attached only once the
        // icon exists.
        mark.Components = [new ColoredElementCounterWidget(mark, colour, Hue.Fog.Fade(.3f))];
        return mark;
    }
}
