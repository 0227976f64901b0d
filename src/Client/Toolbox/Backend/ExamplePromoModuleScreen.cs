/*
 * Builds its controls in the constructor and gets its service by injection on start, before a
 * click can need it. The button sends the field's text to that service, and the answer comes back
 * to ShowOutcome, which turns the response code into a message key and a colour for the status
 * line.
 */
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;
using S;

namespace MorvelLib.Promo;

/// <summary>A stand-alone panel for promo codes, which says why a code was refused.</summary>
public class ExamplePromoModuleScreen : Panel
{
    [Dependency] protected readonly DeveloperService _developerService = null!;

    private readonly Field _promoCode;
    private readonly Note _statusLine;

    public ExamplePromoModuleScreen()
    {
        Width = 640;
        Flow = Flow.Column;
        Padding = Space.Panel;
        Gap = Space.Part;
        Children =
        [
            new Heading("Promocode/Title"),
            _promoCode = new Field(),
            _statusLine = new Note { Height = 32 },
            new Button("Promocode/Accept") { Role = Role.Main, Height = 80, Clicked = Redeem },
        ];
    }

    protected override void OnStart() => this.Inject();

    protected virtual void StatusChange(string messageKey, Colour color)
    {
        _statusLine.SetLocalized(messageKey);
        _statusLine.Colour = color;
    }

    // Through the service, which keeps a second click from redeeming a code twice.
    private void Redeem() => _developerService.UsePromocode(_promoCode.Value, ShowOutcome);

    private void ShowOutcome(PromoCodeResponseCode outcome)
    {
        // Response codes without an arm of their own read as a bad code, so a new one needs an arm
        // here to be told apart.
        string messageKey = outcome switch
        {
            PromoCodeResponseCode.ACTIVATED => "PromocodeActivated",
            PromoCodeResponseCode.LIMIT_MAX => "PromocodeLimitReached",
            PromoCodeResponseCode.ALREADY => "PromoAlreadyActivated",
            _ => "BadPromoCode",
        };
        // The answer comes by callback and may find the panel already destroyed.
        if (this.IsAlive())
            StatusChange(messageKey, outcome == PromoCodeResponseCode.ACTIVATED ? Hue.Success : Hue.Error);
    }
}
