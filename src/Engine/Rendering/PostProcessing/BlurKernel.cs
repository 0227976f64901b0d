namespace Brakmoor.Engine.Rendering;

/// <summary>One side of a symmetric blur, with neighbouring texels paired into one bilinear sample.</summary>
/// <param name="Iterations">How many of the weights and offsets are used.</param>
public sealed record BlurKernel(int Iterations, float[] Weights, float[] Offsets);
