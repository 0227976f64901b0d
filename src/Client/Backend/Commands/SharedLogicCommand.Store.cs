/*
 * Sends the commands for chests, offers and three kinds of product purchase to the command
 * processor through Run. The nested class that a caller picks decides which command type is built,
 * even where method names and parameters agree. Purchases report a bool and chests a list, while
 * the other offer commands return nothing.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace MorvelLib.SharedLogicClient;

// The commands that buy and open things.
public static partial class SharedLogicCommand
{
    public static class ChestModule
    {
        /// <summary>
        /// Null means that no command result came back, as when the processor is blocked; it is not
        /// the same as an empty list.
        /// </summary>
        public static List<InventoryItemData>? OpenAllChests(string chestId) =>
            Run<List<InventoryItemData>, ChestModule_OpenAllChests>(new() { chestId = chestId });
    }

    public static class OfferModule
    {
        public static bool PurchaseOffer(string offerId, TransactionDataContainer? transactionDataContainer) =>
            Run<bool, OfferModule_PurchaseOffer>(new() { offerId = offerId, transactionDataContainer = transactionDataContainer });

        public static void PurgeOffer(string offerId) => Run(new OfferModule_PurgeOffer { offerId = offerId });

        /// <summary>
        /// No clock is read here: the call itself reports the expiry, so the caller has to make it
        /// at the right time and with the right offer. The cooldown has a separate command with the
        /// same argument, and mixing them up compiles.
        /// </summary>
        public static void OfferLifetimeTimerExpired(string offerId) =>
            Run(new OfferModule_OfferLifetimeTimerExpired { offerId = offerId });

        public static void OfferCooldownTimerExpired(string offerId) =>
            Run(new OfferModule_OfferCooldownTimerExpired { offerId = offerId });

        public static void RefreshOffers() => Run(new OfferModule_RefreshOffers());

        public static void AddTrigger(OfferTrigger trigger) => Run(new OfferModule_AddTrigger { trigger = trigger });
    }

    public static class PurchaseModule
    {
        public static bool PurchaseProduct(string productId, TransactionDataContainer? transactionDataContainer, int purchaseCount) =>
            Run<bool, PurchaseModule_PurchaseProduct>(new()
            {
                productId = productId,
                transactionDataContainer = transactionDataContainer,
                purchaseCount = purchaseCount,
            });
    }

    public static class AdsPurchaseModule
    {
        /// <summary>
        /// The signature matches PurchaseModule.PurchaseProduct exactly, so a call to the wrong
        /// class compiles and runs the other command.
        /// </summary>
        public static bool PurchaseProduct(string productId, TransactionDataContainer? transactionDataContainer, int purchaseCount) =>
            Run<bool, AdsPurchaseModule_PurchaseProduct>(new()
            {
                productId = productId,
                transactionDataContainer = transactionDataContainer,
                purchaseCount = purchaseCount,
            });
    }

    public static class InappsPurchaseModule
    {
        /// <summary>
        /// There is no purchase count here, so a call stands for one command without a quantity.
        /// </summary>
        public static bool PurchaseProduct(string productId, TransactionDataContainer? transactionDataContainer) =>
            Run<bool, InappsPurchaseModule_PurchaseProduct>(new()
            {
                productId = productId,
                transactionDataContainer = transactionDataContainer,
            });
    }
}
