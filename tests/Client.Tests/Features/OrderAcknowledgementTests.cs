/*
 * Checks when a paid order is confirmed to the store: only after its grant is stored locally or
 * accepted by the backend. Prepare starts and syncs the game and records confirmations, Buy pays
 * in the demo store, and the tests then compare those confirmations with the journal.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Tests.Backend;
using Common.Core.Features.Inapps;
using Common.Core.Features.Purchasing;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.Tests.Features;

public sealed class OrderAcknowledgementTests : JoinedServicesTest
{
    private readonly List<string> _confirmed = [];

    /// <summary>
    /// Reads the saved journal afresh; null means that no order is left in it.
    /// </summary>
    private InappOrderState? StateOfOrder => new InappPurchaseJournal(Game.World.Preferences, Game.Time).Orders.SingleOrDefault()?.State;

    [Theory, InlineData(false), InlineData(true)]
    public void An_order_is_confirmed_once_its_grant_is_stored_or_accepted(bool storesCommands)
    {
        Prepare(storesCommands);
        long brass = Brass;

        Buy();
        Game.RunUntil(() => _confirmed.Count == 1);

        Assert.True(Brass > brass);
        Assert.Null(StateOfOrder);
    }

    [Fact]
    public void An_order_whose_grant_the_backend_refuses_stays_unconfirmed()
    {
        Prepare(storesCommands: false);
        // Comes after the sync in Prepare, so it is the purchase that the backend refuses.
        Services.ChangeRules();

        Buy();
        // The two extra seconds give a wrong, late confirmation time to show up.
        Game.RunUntil(() => StateOfOrder == InappOrderState.Failed).RunFor(2);

        Assert.Empty(_confirmed);
        Assert.Contains(Game.Log.TakeErrors(), error => error.Contains("in-app orders stay unconfirmed", StringComparison.Ordinal));
    }

    private void Prepare(bool storesCommands)
    {
        Start();
        Game.RunFor(2);
        Game.CloseWindows();
        Sync();
        Game.Get<Config>().EnableOfflineSharedLogic = storesCommands;
        Game.Get<InappService>().OrderConfirmed += _confirmed.Add;
    }

    private void Buy()
    {
        Game.Get<PurchaseService>().PurchaseInappProduct("softpack_1", CartType.InappShop, null);
        Game.RunFor(1);
        Player.Click("Menu/Store/Demo/Get");
    }
}
