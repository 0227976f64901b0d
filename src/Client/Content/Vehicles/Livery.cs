namespace Brakmoor.Client.Content;

/// <summary>A vehicle's two paint colours, which its chassis defines.</summary>
/// <param name="Main">An sRGB colour, 0xRRGGBB.</param>
public readonly record struct Livery(uint Main, uint Trim)
{
    /// <summary>The colours of a part that is not mounted on a vehicle.</summary>
    public static readonly Livery Primer = new(0x55605a, 0xb5ab92);
}
