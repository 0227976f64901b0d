/*
 * Shows the player's balance of one currency and keeps it current. Setup injects the items
 * service, subscribes to the added and removed signals and writes the first value. Later, a signal
 * that carries this currency's item id runs the counter to a freshly read balance, while
 * FillCurrencyText sets the value directly.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;

namespace QV.UI.Menu.Base;

/// <summary>The player's balance of one currency.</summary>
public sealed class CurrencyWidget(CurrencyType currencyType) : Counter(MenuIcons.OfGoods(currencyType.AsItemId()))
{
    [Dependency] private readonly ItemsService _ItemsService = null!;

    public CurrencyType CurrencyType => currencyType;

    private long Balance => _ItemsService.GetItemCount(CurrencyType.AsItemId());

    /// <summary>Call this only once.</summary>
    /// <param name="onAddCurrencyButton">Null hides the button.</param>
    public void Setup(Action? onAddCurrencyButton)
    {
        // Has to come first, because FillCurrencyText reads the balance from the injected service.
        this.Inject();
        this.Listen<ItemAddedSignal>(signal => OnBalanceChanged(signal.Id));
        this.Listen<ItemRemovedSignal>(signal => OnBalanceChanged(signal.Id));
        AddClicked = onAddCurrencyButton;
        FillCurrencyText();
    }

    public void FillCurrencyText()
    {
        try
        {
            Value = Balance;
        }
        catch (Exception exception)
        {
            EngineLog.Error($"location: CurrencyWidget for {CurrencyType.AsItemId()} exception: {exception}");
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The widget may be enabled before Setup has injected the service; Setup then writes the
        // first value itself.
        if (_ItemsService != null)
            FillCurrencyText();
    }

    protected override void Write(Text text, long amount) => text.Value = amount.ToCleverSymbolString();

    private void OnBalanceChanged(string itemId)
    {
        if (itemId == CurrencyType.AsItemId())
            RunTo(Balance);
    }
}
