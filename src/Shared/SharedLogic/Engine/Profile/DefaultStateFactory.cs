using S;

namespace MorvelLib.SharedLogic;

/// <summary>Creates a new player's profile, which needs no upgrade. An engine built on it gives the modules their states.</summary>
public class DefaultStateFactory
{
    public virtual UserProfile MakeDefaultState(Guid userId)
    {
        var profile = DefaultState.CreateDefaultState(userId);
        profile.Version = SharedLogicCore.CurrentStateVersion;
        return profile;
    }
}
