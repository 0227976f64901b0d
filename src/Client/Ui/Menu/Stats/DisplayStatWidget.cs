using System.Globalization;
using Brakmoor.Client.Ui.Kit;

namespace UI.Menu.Stats.Widgets;

/// <summary>One stat of an item, and what the next level adds to it.</summary>
public sealed class DisplayStatWidget(FactTileStyle style) : FactTile(style)
{
    private Routine? _running;
    private string _value = "";

    public void SetName(string key) => Caption.SetLocalized(key);

    public void SetStatColor(Colour color) => Value.Colour = color;

    /// <param name="runs">Counts from the previous value to this one, if both are plain numbers.</param>
    public void DisplayStats(string value, bool runs = false)
    {
        if (value == _value)
            return;

        this.StopRoutineSafe(ref _running);
        if (runs && IsRunning && TryParse(_value, out float from) && TryParse(value, out float to))
            _running = StartRoutine(this.Run(Motion.Grow, t => Value.Value = t < 1 ? Between(from, to, t) : value));
        else
            Value.Value = value;

        _value = value;
    }

    /// <param name="value">Null hides the gain; an empty one keeps its column.</param>
    public void DisplayAddStat(string? value)
    {
        Gain.Value = value ?? "";
        Gain.IsActive = value != null;
    }

    protected override void OnDisabled() => Value.Value = _value;

    private static bool TryParse(string text, out float number) =>
        float.TryParse(text.Replace(" ", ""), CultureInfo.InvariantCulture, out number);

    private static string Between(float from, float to, float t) =>
        MathF.Round(MathX.Lerp(from, to, Ease.Out(t)), float.IsInteger(to) ? 0 : 2).ToSpacedString();
}
