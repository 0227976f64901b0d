namespace Brakmoor.Client.Content;

/// <summary>All weapons. Each kind has its own silhouette, so that players know what is aimed at them.</summary>
public static class WeaponModels
{
    public static readonly IReadOnlyList<WeaponModel> All =
    [
        .. Painted(Repeaters.All, new(0x4b5a3a, 0xb5ab92)),
        .. Painted(Scatterguns.All, new(0x8f4a2a, 0xb5ab92)),
        .. Painted(RocketRacks.All, new(0x4a525a, 0xc08a1e)),
        .. Painted(Burners.All, new(0xb8821c, 0x34363a)),
        .. Painted(BoltGuns.All, new(0x2b566f, 0xc4bca8)),
        .. Painted(BeamGuns.All, new(0x54466a, 0xc4bca8)),
    ];

    private static IEnumerable<WeaponModel> Painted(WeaponModel[] kind, Livery livery) =>
        kind.Select(weapon => weapon with { Livery = livery });
}
