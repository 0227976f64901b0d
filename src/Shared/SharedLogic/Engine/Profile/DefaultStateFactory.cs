using S;

namespace MorvelLib.SharedLogic;

/// <summary>Makes the profile of a new player, which needs no upgrade. The modules get their states when an engine is built on it.</summary>
public sealed class DefaultStateFactory
{
    public UserProfile MakeDefaultState(Guid userId)
    {
        var profile = DefaultState.CreateDefaultState(userId);
        profile.Version = SharedLogicCore.CurrentStateVersion;
        return profile;
    }
}
