namespace Brakmoor.Client.Toolbox;

/// <summary>Moves its object up and down by a curve over the game time since the program started.</summary>
public sealed class PosAnim : Component
{
    public required Curve PosYCurve { get; init; }

    protected override void OnUpdate() => Transform.LocalPosition = new Vector3(0, PosYCurve.Evaluate((float)Clock.Now), 0);
}
