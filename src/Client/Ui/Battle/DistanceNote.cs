using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A distance label. Safe to set every frame: the text is rebuilt only when the whole metres change.</summary>
public sealed class DistanceNote : Callout
{
    public DistanceNote() => Style = Style with { HasTabularDigits = true };

    /// <summary>Null hides it.</summary>
    public float? Metres
    {
        set
        {
            IsActive = value != null;
            if (value is { } metres)
                SetNumber("Game/UI/Metres", (int)metres);
        }
    }
}
