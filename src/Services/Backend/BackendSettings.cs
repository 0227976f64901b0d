namespace Brakmoor.Services.Backend;

/// <summary>The content of backend.json.</summary>
internal sealed record BackendSettings
{
    public IReadOnlyList<PromoCode> PromoCodes { get; init; } = [];

    public IReadOnlyList<Ban> Bans { get; init; } = [];

    public DateTimeOffset? MaintenanceStart { get; init; }
}

/// <param name="Limit">How many players may use the code; null for all.</param>
internal sealed record PromoCode(string Code, string Function, string Parameter, int? Limit = null);

internal sealed record Ban(Guid PlayerId, string Reason = "");
