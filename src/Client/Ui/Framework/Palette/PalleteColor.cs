namespace Brakmoor.Client.Ui.Framework;

/// <summary>Names a colour of the palette, which is asked once.</summary>
public sealed class PalleteColor(string? key = null)
{
    private Colour? _colour;

    public string? Key { get; set; } = key;

    public Colour Color => _colour ??= PalleteColorConfig.Instance.GetRawColor(Key);

    public static implicit operator Colour(PalleteColor? reference) => reference?.Color ?? PalleteColorConfig.Missing;

    /// <summary>Makes the next reading ask the palette again.</summary>
    public void MarkDirty() => _colour = null;
}
