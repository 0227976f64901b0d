/*
 * Carries the three arguments of PromoModule's UsePromo command under numbered keys.
 */
namespace S;

[Record]
public sealed class PromoModule_UsePromo
{
    [Key(1)] public string? promocode { get; set; }
    [Key(2)] public string? function { get; set; }
    [Key(3)] public string? parameter { get; set; }
}
