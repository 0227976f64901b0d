/*
 * Puts the shared daily reward module behind one set of queries and a claim, with the main reward
 * handled as an extra reward of empty type. A claim passes the cooldown check, then the validator
 * registered for its type, and only then goes out as a shared logic command. The module's claimed
 * event, subscribed in Load, leads back here, where the reward is announced by signal and shown in
 * a window.
 */
using System.Reflection;
using Brakmoor.Client.Backend;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI;

namespace Brakmoor.Client.Features;

/// <summary>Reports and claims the daily rewards. A null or empty type is the main reward; any other is an extra one.</summary>
public sealed class DailyRewardsService : ILoadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly SharedTimeService _SharedTimeService = null!;
    [Dependency] private readonly DailyRewardModule _DailyRewardModule = null!;

    /// <summary>
    /// Null until the first Validate call, then kept for the life of the service, so the assembly
    /// is scanned once.
    /// </summary>
    private Dictionary<string, Action<Action>>? _validators;

    public TimeSpan RewardCooldown => DailyRewardModule.RewardCooldown;

    public string CurrentReward => CurrentExtraReward("");

    public List<InventoryItemDescriptor> CurrentRewardItems => CurrentExtraRewardItems("");

    public DateTime LastRewardReceived => LastExtraRewardReceived("");

    public bool RewardAvailable => ExtraRewardAvailable("");

    public void Load() => _DailyRewardModule.DailyRewardClaimed.Subscribe(OnRewardClaimed);

    /// <summary>Returns the id of the reward last claimed while it cools down, and then that of the next one.</summary>
    public string CurrentExtraReward(string? rewardType) => _DailyRewardModule.GetActualReward(_SharedTimeService.UtcNow.Ticks, rewardType);

    public List<InventoryItemDescriptor> CurrentExtraRewardItems(string? rewardType) =>
    [
        .. _DailyRewardModule.GetDailyRewardsCopy(CurrentExtraReward(rewardType))
            .Select(item => _ItemsService.GetItemDescriptor(item.ItemId, item.Count)),
    ];

    public DateTime LastExtraRewardReceived(string? rewardType) => _DailyRewardModule.LastExtraRewardReceived(rewardType);

    /// <summary>
    /// The comparison is strict, so a reward is still closed at the very tick when its cooldown
    /// ends. With a cooldown of 20 hours and a claim at 01:00, it opens just after 21:00.
    /// </summary>
    public bool ExtraRewardAvailable(string? rewardType) =>
        LastExtraRewardReceived(rewardType) + RewardCooldown < _SharedTimeService.UtcNow;

    /// <summary>Claims a reward once its validator agrees, which may be later. Does nothing during the cooldown.</summary>
    public void ClaimReward(string? rewardType)
    {
        if (!ExtraRewardAvailable(rewardType))
            return;

        // The command sits in the callback because a validator may answer much later, as an ad
        // does, or never; in that case no claim is sent.
        Validate(rewardType, () =>
        {
            SharedLogicCommand.DailyRewardModule.ClaimExtraReward(rewardType);
            EngineLog.Info($"Claiming daily reward: ({rewardType}) ({rewardType})");
        });
    }

    /// <summary>Runs the type's validator with the callback, or the callback at once if the type has none.</summary>
    public void Validate(string? rewardType, Action callback)
    {
        _validators ??= FindValidators();
        if (!string.IsNullOrEmpty(rewardType) && _validators.TryGetValue(rewardType, out var validator))
            validator(callback);
        else
            callback();
    }

    private static Dictionary<string, Action<Action>> FindValidators()
    {
        Dictionary<string, Action<Action>> validators = [];
        foreach (var type in TypeScan.Implementing<IDailyRewardValidatorGroup>(typeof(DailyRewardsService).Assembly))
        {
            object group = Activator.CreateInstance(type)!;
            // The instance is made outside the container, so its dependency fields stay null until
            // this call fills them.
            ContainerHolder.Container.BuildUp(type, group);
            foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            {
                // A method without the attribute, or the first one for a key, moves on to the next
                // method; only a repeated key falls through to the error. CreateDelegate throws if
                // a marked method does not fit an Action that takes an Action.
                if (method.GetCustomAttribute<DailyRewardValidator>()?.RewardTypeKey is not { } key
                    || validators.TryAdd(key, method.CreateDelegate<Action<Action>>(group)))
                    continue;

                EngineLog.Error(
                    $"Multiple validators are being registerred for type {key}. Only the initial one is used, the rest are ignored.");
            }
        }

        return validators;
    }

    private void OnRewardClaimed(string rewardId)
    {
        List<InventoryItemData> rewards = [.. _DailyRewardModule.GetDailyRewardsCopy(rewardId)];
        _SignalBus.FireSignal(new DailyRewardClaimedSignal(rewards, rewardId));
        _ItemsService.ShowRewardWindow(rewards);
    }
}
