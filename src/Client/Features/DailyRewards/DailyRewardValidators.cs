using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;

namespace Brakmoor.Client.Features;

/// <summary>Marks a class whose <see cref="DailyRewardValidator"/> methods are found by a scan.</summary>
public interface IDailyRewardValidatorGroup;

/// <summary>Marks a method that takes a callback and invokes it once a type of daily reward has been earned.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DailyRewardValidator(string rewardTypeKey) : Attribute
{
    public string RewardTypeKey => rewardTypeKey;
}

/// <summary>The conditions of the game's extra daily rewards.</summary>
public sealed class BasicDailyRewardValidators : IDailyRewardValidatorGroup
{
    public const string AdsKey = "Ads";

    [Dependency] private readonly AdsService _AdsService = null!;

    [DailyRewardValidator(AdsKey)]
    public void AdsMotivated(Action callback)
    {
        _AdsService.ShowRewardedAd(OnFinished, AdSource.AdsDailyReward);

        void OnFinished(bool isWatched)
        {
            if (isWatched)
                callback();
        }
    }
}
