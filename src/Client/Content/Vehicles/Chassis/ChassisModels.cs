namespace Brakmoor.Client.Content;

/// <summary>All chassis that a player can own.</summary>
public static class ChassisModels
{
    public static readonly IReadOnlyList<ChassisModel> All =
    [
        .. from name in "mongoose cobra buffalo journey splitter aggressor sunrise_rs defender coyote outlaw interceptor magnum highlander invader predator commodore reaper enterprise".Split(' ')
           select Stoat.Model with { Id = "vehicle_" + name },
    ];
}
