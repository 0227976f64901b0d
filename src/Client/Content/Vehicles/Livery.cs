namespace Brakmoor.Client.Content;

/// <summary>The two paints of a vehicle, which are its chassis's.</summary>
/// <param name="Main">As on the screen, 0xRRGGBB.</param>
public readonly record struct Livery(uint Main, uint Trim)
{
    /// <summary>What a part wears while it is on no vehicle.</summary>
    public static readonly Livery Primer = new(0x55605a, 0xb5ab92);
}
