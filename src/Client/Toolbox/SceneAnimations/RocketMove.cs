namespace Brakmoor.Client.Toolbox;

/// <summary>Flies its object along curves over the game time since the program started. The rotations are degrees per frame.</summary>
public sealed class RocketMove : Component
{
    private static readonly Curve Zero = Curve.Constant(0);

    public Curve CurvePosX { get; init; } = Zero;
    public Curve CurvePosY { get; init; } = Zero;
    public Curve CurvePosZ { get; init; } = Zero;
    public Curve CurveRotX { get; init; } = Zero;
    public Curve CurveRotY { get; init; } = Zero;
    public Curve CurveRotZ { get; init; } = Zero;

    protected override void OnUpdate()
    {
        float time = (float)Clock.Now;
        Transform.Position = new Vector3(CurvePosX.Evaluate(time), CurvePosY.Evaluate(time), CurvePosZ.Evaluate(time));
        Transform.Rotate(new Vector3(CurveRotX.Evaluate(time), CurveRotY.Evaluate(time), CurveRotZ.Evaluate(time)));
    }
}
