namespace Brakmoor.Client.Content;

/// <summary>
/// All chassis that a player can own: the light, the medium and the heavy ones. Each has one idea, which shows from afar.
/// </summary>
public static class ChassisModels
{
    public static readonly IReadOnlyList<ChassisModel> All =
    [
        Stoat.Model, Hare.Model, Adder.Model, Tod.Model, Reiver.Model, Barghest.Model,
        Mossback.Model, FellPony.Model, Cloudberry.Model, Weasel.Model, Bogtrotter.Model, Marcher.Model,
        Drystone.Model, Sheepfold.Model, Longhorn.Model, Wolfstone.Model, OldQuarry.Model, GreatTor.Model,
    ];
}
