using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Services.Backend;

/// <summary>Checks the promo commands of one batch against the player's reservations, each of which is good for one command.</summary>
internal sealed class PromoValidator(BackendDatabase database) : IPromoValidator
{
    private readonly HashSet<string> _redeemed = [];

    /// <summary>The codes to mark as redeemed if the batch is accepted.</summary>
    public IEnumerable<string> Redeemed => _redeemed;

    public bool Validate(string promocode, string function, string parameter, Guid playerId) =>
        database.FindPromoUse(promocode, playerId) is { IsRedeemed: false } use
        && use.Function == function
        && use.Parameter == parameter
        && _redeemed.Add(use.Code);
}
