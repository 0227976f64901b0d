using Brakmoor.Engine.Modelling;

namespace Brakmoor.Engine.Rendering;

/// <summary>Makes a <see cref="Camera"/> leave out what lies behind a plane of one <see cref="MeshBuilder.Part"/> of the scenery.</summary>
public readonly record struct Cut(short Part, Plane Front);
