using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>A shading mode and its named parameters. Renderers share a material until they request their own copy.</summary>
public sealed class Material(Shading shading = Shading.Solid)
{
    private Vector4?[] _values = [];

    public Shading Shading { get; } = shading;

    /// <summary>The paint of ground. On a solid it replaces the wear texture.</summary>
    public Texture? Texture
    {
        get;
        set
        {
            field = value;
            Version++;
        }
    }

    /// <summary>Whether it is alpha-blended, and therefore drawn after all opaque meshes.</summary>
    public bool IsSeeThrough =>
        Shading is Shading.Shell or Shading.Air or Shading.Water
        || Shading is Shading.Solid or Shading.Burnt && GetFloat(MaterialProperty.Transparency) < 1;

    /// <summary>Changes whenever a parameter changes.</summary>
    internal int Version { get; private set; }

    internal bool ThrowsShadow => !IsSeeThrough && GetFloat(MaterialProperty.Dissolve) < 0.5f;

    /// <summary>A solid in the three colours that its surfaces can ask for.</summary>
    public static Material Painted(Colour main, Colour trim, Colour accent) =>
        new Material()
            .Set(MaterialProperty.MainPaint, main)
            .Set(MaterialProperty.TrimPaint, trim)
            .Set(MaterialProperty.AccentPaint, accent);

    /// <summary>Charred metal with embers in its cracks.</summary>
    public static Material Burnt() =>
        new Material(Shading.Burnt).Set(MaterialProperty.SecondColour, Colour.White).Set(MaterialProperty.Colour, new Colour(0xff6a1e));

    /// <summary>Smoke or dust, lit by the scene.</summary>
    public static Material Smoke() => new(Shading.Air);

    /// <summary>Fire or light. With a cover above 0 it also hides part of the background.</summary>
    public static Material Glowing(float glow, float cover = 0) =>
        new Material(Shading.Air).Set(MaterialProperty.Glow, glow).Set(MaterialProperty.Cover, cover);

    public Material Copy() => new(Shading) { Texture = Texture, _values = [.. _values] };

    public bool Has(MaterialProperty property) => ValueOf(property) != null;

    public Material Set(MaterialProperty property, float value) => Set(property, new Vector4(value));

    public Material Set(MaterialProperty property, Colour value) => Set(property, value.ToVector4());

    /// <summary>A NaN value is ignored, because bloom would spread it and blacken the whole image.</summary>
    public Material Set(MaterialProperty property, Vector4 value)
    {
        if (!float.IsFinite(Vector4.Sum(value)) || ValueOf(property) == value)
            return this;

        if (property.Index >= _values.Length)
            Array.Resize(ref _values, MaterialProperty.Count);
        _values[property.Index] = value;
        Version++;
        return this;
    }

    public float GetFloat(MaterialProperty property) => GetVector(property).X;

    public Colour GetColour(MaterialProperty property) => Colour.FromFloats(GetVector(property));

    public Vector4 GetVector(MaterialProperty property) => ValueOf(property) ?? property.Unset;

    private Vector4? ValueOf(MaterialProperty property) => property.Index < _values.Length ? _values[property.Index] : null;
}
