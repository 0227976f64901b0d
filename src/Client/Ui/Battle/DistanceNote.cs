using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>How far away something is. It may be told in every frame: the words are made anew only for another whole metre.</summary>
public sealed class DistanceNote : Callout
{
    private int _shown = -1;

    public DistanceNote() => Style = Style with { IsEven = true };

    /// <summary>None hides it.</summary>
    public float? Metres
    {
        set
        {
            IsActive = value != null;
            if (value is { } metres && (int)metres != _shown)
                Say("Game/UI/Metres", _shown = (int)metres);
        }
    }
}
