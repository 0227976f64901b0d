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

    /// <summary>Call this only once.</summary>
    /// <param name="onAddCurrencyButton">Null hides the button.</param>
    public void Setup(Action? onAddCurrencyButton)
    {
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
            Caption.Value = _ItemsService.GetItemCount(CurrencyType.AsItemId()).ToCleverSymbolString();
        }
        catch (Exception exception)
        {
            EngineLog.Error($"location: CurrencyWidget for {CurrencyType.AsItemId()} exception: {exception}");
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_ItemsService != null)
            FillCurrencyText();
    }

    private void OnBalanceChanged(string itemId)
    {
        if (itemId == CurrencyType.AsItemId())
            FillCurrencyText();
    }
}
