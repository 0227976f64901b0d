using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Lets every <see cref="ModelRoot"/> catch the scene's baked lamplight, by looking it up at the model's position.</summary>
/// <param name="probes">Covers a square around the origin. Red is the upper floor's lamplight, green the lower one's.</param>
/// <param name="half">Half the side of that square.</param>
public sealed class LightProbeGrid(Texture probes, float half) : Component
{
    /// <summary>The height of the lower floor. Between it and height 0 the two floors are blended.</summary>
    public float LowerFloor { get; init; }

    /// <summary>Returns the lamplight in the units of <see cref="Modelling.Vertex.Lamplight"/>.</summary>
    public float At(Vector3 position)
    {
        var texel = (position.XZ() / half + Vector2.One) / 2 * probes.Width - new Vector2(0.5f);
        int column = (int)MathF.Floor(texel.X), row = (int)MathF.Floor(texel.Y);
        var near = Vector2.Lerp(Probe(column, row), Probe(column + 1, row), texel.X - column);
        var far = Vector2.Lerp(Probe(column, row + 1), Probe(column + 1, row + 1), texel.X - column);
        var floors = Vector2.Lerp(near, far, texel.Y - row);
        return LowerFloor < 0 ? float.Lerp(floors.X, floors.Y, MathX.Clamp01(position.Y / LowerFloor)) : floors.X;
    }

    protected override void OnEnabled() => World.Stage.LightProbes = this;

    protected override void OnDisabled()
    {
        if (World.Stage.LightProbes == this)
            World.Stage.LightProbes = null;
    }

    private Vector2 Probe(int column, int row) => new Vector2(probes[column, row].Red, probes[column, row].Green) / byte.MaxValue;
}
