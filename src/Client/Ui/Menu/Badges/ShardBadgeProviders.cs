/*
 * Tracks shard counts and raises a badge when a set is complete. Item signals lead to
 * UpdateShardCount, which creates the provider on first need and passes it the current count. The
 * provider decides what to show from that count and from whether the player has already seen this
 * completion.
 */
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Keeps a provider for each shard that is complete or whose count has changed.</summary>
public sealed class ShardCompletionNotificationProviderConstructor : NotificationProvidersConstructor
{
    [Dependency] private readonly ShardsService _ShardsService = null!;

    private readonly Dictionary<string, ShardCompletionNotificationProvider> _Providers = [];

    public override void Initialize()
    {
        On<ItemAddedSignal>(signal => UpdateShardCount(signal.Id));
        On<ItemRemovedSignal>(signal => UpdateShardCount(signal.Id));
        On<ShardsInteractionPresentedSignal>(signal => _Providers.GetValueOrDefault(signal.ShardId)?.NoteAndDismiss());
        foreach (string shardId in _ShardsService.GetCompletableShards())
            UpdateShardCount(shardId);
    }

    private void UpdateShardCount(string itemId)
    {
        // The item signals also come for items that are not shards; those without both definitions
        // are skipped.
        if (_ShardsService.GetShardDef(itemId) is not { } shard || _ShardsService.GetShardItemDef(itemId) is not { } assembled)
            return;

        if (!_Providers.TryGetValue(itemId, out var provider))
        {
            provider = new ShardCompletionNotificationProvider(shard, assembled.ItemType);
            _Providers.Add(itemId, provider);
            _BadgeNotificationsService.RegisterDynamicProvider(provider);
        }

        provider.CurrentAmountUpdated(_ShardsService.GetCurrentCount(itemId));
    }
}

/// <summary>Shows that a set of shards is complete. Once seen, it returns only after the set has been incomplete again.</summary>
public sealed class ShardCompletionNotificationProvider(ShardDef shard, ItemType assembledType)
    : DynamicNotificationProvider(BadgePaths.Shard(assembledType, shard.Id))
{
    private bool _NotedAndDismissed;

    public void CurrentAmountUpdated(int current)
    {
        bool isComplete = current >= shard.AmountRequired;
        // Clears the mark as soon as the set is incomplete. With 10 required: 10 shows the badge,
        // viewing hides it, 12 keeps it hidden, 4 resets the mark, and 10 shows it again.
        _NotedAndDismissed &= isComplete;
        Show(isComplete && !_NotedAndDismissed);
    }

    public void NoteAndDismiss()
    {
        // Must run before Dismiss, which sets the value to 0. Viewing an incomplete set leaves no
        // mark, so its later completion is still announced.
        _NotedAndDismissed |= Value.Value > 0;
        Dismiss();
    }
}
