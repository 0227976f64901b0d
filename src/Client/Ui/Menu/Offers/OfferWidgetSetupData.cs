using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>What an offer's card shows.</summary>
/// <param name="Active">False while the offer is cooling down.</param>
public readonly record struct OfferWidgetSetupData(DateTime StartTimeUTC, OfferDef OfferDef, bool Active, DateTime CooldownStartTimeUTC)
{
    public DateTime EndTimeUTC => StartTimeUTC + OfferDef.LifetimeParsed;

    public static OfferWidgetSetupData OfActive(OfferState state, OfferDef def) =>
        new(state.LastOfferStartTime, def, Active: true, state.LastCooldownStartTime);
}
