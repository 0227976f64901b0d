namespace Brakmoor.Client.Content;

/// <summary>All weapons. Each kind has an outline of its own, by which a player knows what is aimed at him.</summary>
public static class WeaponModels
{
    public static readonly IReadOnlyList<WeaponModel> All =
        [.. Repeaters.All, .. Scatterguns.All, .. RocketRacks.All, .. Burners.All, .. BoltGuns.All, .. BeamGuns.All];
}
