using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using Brakmoor.Client.Tests.Ui.Menu;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.Tests.Features;

/// <summary>A test of what the player opens, claims or buys.</summary>
public abstract class StoreTest : MenuTest
{
    protected StoreTest() => Settle();

    protected DemoStore Store => (DemoStore)Game.Get<IStoreController>();

    protected OffersService Offers => Game.Get<OffersService>();

    protected long Owned(string itemId) => Game.Get<ItemsService>().GetItemCount(itemId);

    /// <summary>Returns how much of one thing a pack holds.</summary>
    protected int AmountIn(string productId) => Game.Get<List<ProductDef>>().Single(row => row.ProductId == productId).Count;

    protected bool IsOpen<TWindow>() where TWindow : WindowBase => Game.World.Find<TWindow>() != null;

    /// <summary>Raises the player to a level at which "first_steps" is offered, and lets the offers be refreshed.</summary>
    protected void EarnOffers()
    {
        Game.ReachLevel(4).StartSeason();
        Game.Time.Skip(TimeSpan.FromMinutes(2));
        Offers.RefreshOffers();
        Settle();
    }

    protected void WatchAdvert() => Game.RunFor(DemoAdvertCard.Seconds + 1);
}
