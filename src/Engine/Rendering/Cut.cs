namespace Brakmoor.Engine.Rendering;

/// <summary>A plane behind which a <see cref="Camera"/> leaves out a share of what there is, 0 to 1.</summary>
public readonly record struct Cut(Plane Front, float Share);
