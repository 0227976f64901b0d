namespace GameServerCommon.Services;

/// <summary>The services of one room, fresh and in the order in which they start.</summary>
public interface IServicesProvider
{
    IReadOnlyList<IService> Services { get; }

    /// <summary>What each game mode adds to the common services.</summary>
    IReadOnlyDictionary<byte, IReadOnlyList<IService>> GameplayServicesMap { get; }
}
