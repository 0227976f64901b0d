using Brakmoor.Client.Features;
using Brakmoor.Client.Signals;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.SignalBus;
using Menu.VehiclesManagement;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Testing;

/// <summary>Shortcuts for setting up a player with more progress than a new one. The game must be in the hangar.</summary>
public static class DeckActions
{
    extension(RunningGame game)
    {
        /// <summary>Gives the player its price, and buys it.</summary>
        public void OpenSlot(int slot)
        {
            string product = ItemsConstants.DeckSlotsProductsIds[slot + 1];
            foreach (var price in game.Get<HangarVehicleService>().GetSlotPrice(slot))
                PlayerScript.Give(price.ItemId, price.Count);

            var transaction = new TransactionDataContainer();
            transaction.Add(product, new SlotTransactionData { SlotId = slot });
            SharedLogicCommand.PurchaseModule.PurchaseProduct(product, transaction, 1);
            game.Get<SignalBus>().FireSignal(new ProductPurchasedSignal(product, 1, transaction));
        }

        /// <summary>Opens a slot and puts a new vehicle into it.</summary>
        public void FillSlot(int slot, string chassisId)
        {
            var vehicles = game.Get<VehicleManagementService>();
            game.OpenSlot(slot);
            PlayerScript.Give(chassisId);
            vehicles.AddVehicleToDeck(vehicles.OwnedVehicles[^1].Id, slot);
            game.Get<HangarVehicleService>().RefreshSlotVehicle(slot);
        }
    }
}
