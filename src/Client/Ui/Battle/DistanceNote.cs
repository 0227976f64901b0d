using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>How far away something is. It may be told in every frame: the words are made anew only for another whole metre.</summary>
public sealed class DistanceNote : Callout
{
    public DistanceNote() => Style = Style with { IsEven = true };

    /// <summary>None hides it.</summary>
    public float? Metres
    {
        set
        {
            IsActive = value != null;
            if (value is { } metres)
                SayNumber("Game/UI/Metres", (int)metres);
        }
    }
}
