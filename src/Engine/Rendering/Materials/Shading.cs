namespace Brakmoor.Engine.Rendering;

/// <summary>How a material is shaded. Each mode lists the properties that it reads.</summary>
public enum Shading
{
    /// <summary>
    /// Lit and worn: the three paints, _Color as a tint, _EmissionColor, _Mud, the track offsets, _Transparency, _DissLevel.
    /// </summary>
    Solid,

    /// <summary>A solid that has burnt out: _Color2 tints the charred metal, _Color glows in its cracks; _DissLevel.</summary>
    Burnt,

    /// <summary>Land or a floor, painted by the material's texture, whose alpha is wetness.</summary>
    Ground,

    /// <summary>Two-sided leaves, lit per vertex, that sway in the wind.</summary>
    Foliage,

    /// <summary>Foliage that receives moving shadows. Drawn only near the camera, and not at the lowest quality.</summary>
    Grass,

    /// <summary>A glowing shell, like a bubble: _Color, _Brightness, _Transparency, _DissLevel.</summary>
    Shell,

    /// <summary>
    /// Smoke, fire and light: _Color, _Brightness, _Transparency. Particles, lines, trails and billboards also read _Glow and
    /// _Cover, and lines and trails _Color2 for their core; a mesh has those in its surfaces, with gloss as cover.
    /// </summary>
    Air,

    /// <summary>Running water that flows towards -u. A vertex's light is its opacity, and its edge the amount of foam.</summary>
    Water,
}
