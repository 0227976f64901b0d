/*
 * Maintains a badge for each recipe on offer. CreateProviders brings the dictionary in line with
 * the merging service's recipe list, at the start and on each change of the list or the unlock.
 * The service's other events then raise or dismiss the badge of a single recipe by looking it up
 * in that dictionary.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Keeps a provider for each recipe that the laboratory offers, once that is unlocked.</summary>
public sealed class MergeAvailableNotificationProviderConstructor : NotificationProvidersConstructor
{
    [Dependency] private readonly MergingService _MergingService = null!;

    private readonly Dictionary<string, MergeAvailableNotificationProvider> _RegisterredProviders = [];

    public override void Initialize()
    {
        // These are plain events of the service and not signals, so DeInitialize has to detach
        // each one by name. A handler added here needs its counterpart there.
        _MergingService.MergingUnlocked += CreateProviders;
        _MergingService.RecipyListUpdated += CreateProviders;
        _MergingService.BlueprintCompletable += Raise;
        _MergingService.BlueprintComponentMissing += Dismiss;
        _MergingService.BlueprintOpened += Dismiss;
        CreateProviders();
    }

    public override void DeInitialize()
    {
        _MergingService.MergingUnlocked -= CreateProviders;
        _MergingService.RecipyListUpdated -= CreateProviders;
        _MergingService.BlueprintCompletable -= Raise;
        _MergingService.BlueprintComponentMissing -= Dismiss;
        _MergingService.BlueprintOpened -= Dismiss;
    }

    private void CreateProviders()
    {
        // Before the unlock there is nothing to show; MergingUnlocked calls this method again.
        if (!_MergingService.IsMergingUnlocked)
            return;

        // The copy is needed because the loop removes entries from the dictionary whose keys are
        // being read. With providers for a, b and c and a list of b, c and d, a is withdrawn here,
        // and d gets its provider below once it is among the grouped products.
        foreach (string withdrawn in _RegisterredProviders.Keys.Except(_MergingService.RecepiList).ToList())
        {
            _BadgeNotificationsService.UnregisterDynamicProvider(_RegisterredProviders[withdrawn]);
            _RegisterredProviders.Remove(withdrawn);
        }

        foreach (var (type, recipeIds) in _MergingService.GetGroupedProducts())
        {
            foreach (string recipeId in recipeIds.Where(recipeId => !_RegisterredProviders.ContainsKey(recipeId)))
            {
                var provider = new MergeAvailableNotificationProvider(recipeId, type);
                _RegisterredProviders.Add(recipeId, provider);
                _BadgeNotificationsService.RegisterDynamicProvider(provider);
                // A BlueprintCompletable event raised before this provider existed found nothing
                // to update, so the state is picked up from the service.
                if (_MergingService.UnopenedBlueprints.Contains(recipeId))
                    provider.CanAssembleBlueprint();
            }
        }
    }

    /// <summary>
    /// Events for a recipe without a provider are ignored.
    /// </summary>
    private void Raise(string recipeId) => _RegisterredProviders.GetValueOrDefault(recipeId)?.CanAssembleBlueprint();

    private void Dismiss(string recipeId) => _RegisterredProviders.GetValueOrDefault(recipeId)?.Dismiss();
}

/// <summary>Shows that a new item has completed a recipe's components.</summary>
public sealed class MergeAvailableNotificationProvider(string blueprintId, ItemType itemType)
    : DynamicNotificationProvider(BadgePaths.Blueprint(itemType, blueprintId))
{
    public void CanAssembleBlueprint() => Show(true);
}
