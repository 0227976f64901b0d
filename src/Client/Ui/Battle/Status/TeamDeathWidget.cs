using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The vehicles that each side has left, below its score: the player's own on the left.</summary>
public sealed class TeamDeathWidget : Element
{
    public TeamDeathWidget()
    {
        Width = 848;
        Height = 40;
        Children =
        [
            new TeamVehiclesHeadStatus(isOwn: true, Hue.Ally) { Left = 0 },
            new TeamVehiclesHeadStatus(isOwn: false, Hue.Enemy) { Right = 0 },
        ];
    }
}
