using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>One control point: its letter, whose it is, and how far it is taken.</summary>
public sealed class CheckpointWidget : Element
{
    /// <summary>Whole fills in a second; the room reports in steps.</summary>
    private const float FillSpeed = 1;

    private float _fill;

    public CheckpointWidget()
    {
        Flow = Flow.Row;
        Children = [Mark];
    }

    public PointMark Mark { get; } = new();

    public void Setup(string checkpointName) => Mark.Letter = checkpointName;

    public void RemoveOwner() => UpdateOwner(Hue.Neutral);

    public void UpdateOwner(Colour ownerColor) => Mark.Team = ownerColor;

    public void UpdateFill(float fillAmount) => _fill = fillAmount;

    protected override void OnUpdate() => Mark.Taken = MathX.MoveTowards(Mark.Taken, _fill, FillSpeed * Clock.Delta);
}
