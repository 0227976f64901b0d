using Brakmoor.Client.Ui.Kit;

namespace UI.Menu.Stats.Widgets;

/// <summary>One stat of an item, and what the next level adds to it.</summary>
public sealed class DisplayStatWidget(FactTileStyle style) : FactTile(style)
{
    public void SetName(string key) => Caption.SetLocalized(key);

    public void SetStatColor(Colour color) => Value.Colour = color;

    public void DisplayStats(string value) => Value.Value = value;

    /// <param name="value">Null hides the gain; an empty one keeps its column.</param>
    public void DisplayAddStat(string? value)
    {
        Gain.Value = value ?? "";
        Gain.IsActive = value != null;
    }
}
