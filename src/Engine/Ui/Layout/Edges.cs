namespace Brakmoor.Engine.Ui;

/// <summary>Distances at the four sides. Can be written as one number, or as (left and right, top and bottom).</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Edges(float all) => new(all, all, all, all);
    public static implicit operator Edges((float Sides, float Ends) both) => new(both.Sides, both.Ends, both.Sides, both.Ends);

    /// <summary>Both distances of an axis together.</summary>
    public float Along(int axis) => axis == 0 ? Left + Right : Top + Bottom;
}
