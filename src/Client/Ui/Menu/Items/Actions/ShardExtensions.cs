using Brakmoor.Client.Ui.Framework;
using QV.UI;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Assembling items from within another screen.</summary>
public static class ShardExtensions
{
    /// <summary>Assembles the item, or buys its missing shards first. A notice takes the place of the reward window.</summary>
    /// <param name="onAnswered">Called whether or not the player has got the item.</param>
    public static void GetItemWithNotice(this AssemblableInventoryItemDescriptor shards, Action onAnswered) =>
        shards.GetItem(showWindow: false, isAssembled =>
        {
            onAnswered();
            if (!isAssembled)
                return;

            string message = ContainerHolder.Container.Require<ILocalization>().Get("Menu/ItemAdded/Title");
            ContainerHolder.Container.Require<SignalBus>().FireSignal(new EnqueueNotificationSignal(new(message)));
        });
}
