namespace Brakmoor.Client.Features;

/// <summary>What a rewarded ad is watched for.</summary>
public enum AdSource
{
    GetTicket = 0,
    DoubleBattleReward = 1,
    BoostWorkshopProduction = 2,
    AdsDailyReward = 3,
}
