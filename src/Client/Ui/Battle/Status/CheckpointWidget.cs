using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>One control point: its letter, owner and capture progress.</summary>
public sealed class CheckpointWidget : Element
{
    /// <summary>Full fills per second; the room reports progress in steps.</summary>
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
