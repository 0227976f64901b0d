namespace Brakmoor.Client.Ui.Menu;

/// <summary>How the player has answered the request for a rating. From four stars on it is high.</summary>
public enum RateOutcome
{
    Cancel = 0,
    Refuse = 1,
    LowRating = 2,
    HighRating = 3,
}
