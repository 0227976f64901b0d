namespace Brakmoor.Engine.Rendering;

/// <summary>A glare that a camera adds over its image: a mesh at the camera's position, along +z before its rotation.</summary>
/// <param name="Material">Its _Color, _Brightness and _ExposureIntensity are used.</param>
public readonly record struct Halo(Mesh Mesh, Material Material, Quaternion Rotation);
