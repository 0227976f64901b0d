using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;

namespace Common.Core.Features.Login;

/// <summary>The summary by which a player recognizes a profile.</summary>
public readonly record struct ProfileBaseInfo(int Level, int VehiclesCount, int Rating, long SoftCount, long HardCount)
{
    public static ProfileBaseInfo GetProfileBaseInfo(ISharedLogic rules) => new(
        rules.GetModule<AccountExperienceModule>().CurrentLevel,
        rules.GetModule<VehicleModule>().OwnedVehiclesCopy.Count,
        rules.GetModule<LeagueModule>().CurrentRating,
        rules.GetModule<ItemRoutingModule>().GetItemCount(ItemsConstants.CurrencySoft),
        rules.GetModule<ItemRoutingModule>().GetItemCount(ItemsConstants.CurrencyHard));
}

/// <summary>The profile on this machine, and the one that the social account is already linked to.</summary>
public readonly record struct ProfilesConflictData(ProfileBaseInfo CurrentProfileBaseInfo, ProfileBaseInfo OtherProfileBaseInfo);
