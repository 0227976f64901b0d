using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Services.Backend;

/// <summary>Reserves promo codes. A reservation is repeated until its command arrives, so a lost response costs nothing.</summary>
internal sealed class PromoCodes(BackendDatabase database, BackendSettingsFile settings, PromoTrial trial)
{
    private static readonly int UsePromoId = CommandCode.CodeByName(nameof(PromoModule_UsePromo));

    /// <summary>Keeps a player from guessing codes. Their other requests wait meanwhile.</summary>
    private static readonly TimeSpan PauseAfterWrongCode = TimeSpan.FromSeconds(2);

    // Different players compete for the last use of a code.
    private readonly Lock _gate = new();

    /// <summary>Returns the codes that these commands redeem. Unreadable commands are skipped.</summary>
    public static IEnumerable<string> UsedBy(IEnumerable<Command> commands) => commands.Select(CodeOf).OfType<string>();

    public async Task<UsePromoResponse> Reserve(string? typed, Guid playerId)
    {
        var response = TryReserve(typed, playerId);
        if (response.PromoResponseCode == PromoCodeResponseCode.NO_PROMO)
            await Task.Delay(PauseAfterWrongCode);

        return response;
    }

    private static UsePromoResponse Refusal(PromoCodeResponseCode code) => new() { PromoResponseCode = code };

    private UsePromoResponse TryReserve(string? typed, Guid playerId)
    {
        string code = typed?.Trim() ?? "";
        var promo = settings.Current.PromoCodes.FirstOrDefault(known => known.Code.Equals(code, StringComparison.OrdinalIgnoreCase));
        lock (_gate)
        {
            var reserved = database.FindPromoUse(promo?.Code ?? code, playerId);
            if (reserved is { IsRedeemed: true })
                return Refusal(PromoCodeResponseCode.ALREADY);

            // The command may be on its way, so only a reservation that cannot be redeemed is replaced.
            if (reserved != null && trial.FindFault(reserved.Function, reserved.Parameter) == null)
                return Activation(reserved);

            if (promo == null)
                return Refusal(PromoCodeResponseCode.NO_PROMO);

            if (reserved == null && database.CountPromoUses(promo.Code) >= promo.Limit)
                return Refusal(PromoCodeResponseCode.LIMIT_MAX);

            var use = new PromoUseRow { Code = promo.Code, PlayerId = playerId, Function = promo.Function, Parameter = promo.Parameter };
            database.Save(use);
            return Activation(use);
        }
    }

    private static UsePromoResponse Activation(PromoUseRow use) => new()
    {
        PromoResponseCode = PromoCodeResponseCode.ACTIVATED,
        PromoCode = use.Code,
        Function = use.Function,
        Parameter = use.Parameter,
    };

    private static string? CodeOf(Command command)
    {
        try
        {
            var envelope = RecordSerializer.Deserialize<CommandContainer>(command.SerializedCommandData);
            return envelope?.CommandId == UsePromoId
                ? RecordSerializer.Deserialize<PromoModule_UsePromo>(envelope.CommandData)?.promocode
                : null;
        }
        catch (RecordFormatException)
        {
            return null;
        }
    }
}
