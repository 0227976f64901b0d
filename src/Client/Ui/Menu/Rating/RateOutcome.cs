namespace Brakmoor.Client.Ui.Menu;

/// <summary>The player's response to the rating request. Four stars or more count as high.</summary>
public enum RateOutcome
{
    Cancel = 0,
    Refuse = 1,
    LowRating = 2,
    HighRating = 3,
}
