using System.Collections.Concurrent;

namespace Brakmoor.Engine.Rendering;

/// <summary>The interned name of a material parameter. Any name is allowed; shaders read those listed here.</summary>
public sealed class MaterialProperty
{
    private static readonly ConcurrentDictionary<string, MaterialProperty> Known = [];
    private static int _count;

    public static readonly MaterialProperty MainPaint = Define("_MainPaint", Vector4.One);
    public static readonly MaterialProperty TrimPaint = Define("_TrimPaint", Vector4.One);
    public static readonly MaterialProperty AccentPaint = Define("_AccentPaint", Vector4.One);
    public static readonly MaterialProperty Colour = Define("_Color", Vector4.One);
    public static readonly MaterialProperty SecondColour = Define("_Color2", Vector4.Zero);
    public static readonly MaterialProperty Emission = Define("_EmissionColor", Vector4.Zero);
    public static readonly MaterialProperty Brightness = Define("_Brightness", Vector4.One);

    /// <summary>Opacity, despite the name: 1 is opaque, 0 invisible.</summary>
    public static readonly MaterialProperty Transparency = Define("_Transparency", Vector4.One);

    /// <summary>How much has dissolved: 0 is nothing, 1 everything.</summary>
    public static readonly MaterialProperty Dissolve = Define("_DissLevel", Vector4.Zero);

    /// <summary>In links; only its fraction counts.</summary>
    public static readonly MaterialProperty LeftTrackOffset = Define("_LeftTrackOffset", Vector4.Zero);

    /// <inheritdoc cref="LeftTrackOffset"/>
    public static readonly MaterialProperty RightTrackOffset = Define("_RightTrackOffset", Vector4.Zero);

    /// <summary>How much of the scene's mud climbs a model that has a <see cref="ModelRoot"/>, 0 to 1.</summary>
    public static readonly MaterialProperty Mud = Define("_Mud", Vector4.One);

    /// <summary>Light given off by smoke and fire, 0 to 1.</summary>
    public static readonly MaterialProperty Glow = Define("_Glow", Vector4.Zero);

    /// <summary>1 hides the background and is lit by the scene, like smoke; 0 is purely additive, like a spark.</summary>
    public static readonly MaterialProperty Cover = Define("_Cover", Vector4.One);

    /// <summary>Light, tree trunks and wires fade out within this many metres of the camera, so that they do not veil the view.</summary>
    public static readonly MaterialProperty NearFade = Define("_NearFade", Vector4.Zero);

    /// <summary>How far a billboard has burnt down: 0 is new, 1 gone.</summary>
    public static readonly MaterialProperty Fraction = Define("_Fraction", Vector4.Zero);

    /// <summary>How far the middle of a sprite is twisted against its rim, -1 to 1.</summary>
    public static readonly MaterialProperty WarpScale = Define("_WarpScale", Vector4.Zero);

    /// <summary>The squared distances between which the copies of an instanced renderer fade out.</summary>
    public static readonly MaterialProperty BeginFadeDistanceSqr = Define("_BeginFadeDistanceSqr", Vector4.Zero);

    /// <inheritdoc cref="BeginFadeDistanceSqr"/>
    public static readonly MaterialProperty EndFadeDistanceSqr = Define("_EndFadeDistanceSqr", Vector4.Zero);

    /// <summary>If set, a shell shows only a ring, which runs from its top (0) to its bottom (1).</summary>
    public static readonly MaterialProperty WaveRange = Define("_Range", Vector4.Zero);

    /// <summary>How much of that ring has dissolved, 0 to 1.</summary>
    public static readonly MaterialProperty WaveDissolve = Define("_Dissolve", Vector4.Zero);

    /// <summary>How much of a halo is visible, 0 to 1.</summary>
    public static readonly MaterialProperty ExposureIntensity = Define("_ExposureIntensity", Vector4.One);

    private MaterialProperty(string name, Vector4 unset)
    {
        Name = name;
        Unset = unset;
        Index = Interlocked.Increment(ref _count) - 1;
    }

    public string Name { get; }

    /// <summary>The number of names known so far.</summary>
    internal static int Count => _count;

    internal int Index { get; }

    /// <summary>Its value in a material that has not set it.</summary>
    internal Vector4 Unset { get; }

    public static implicit operator MaterialProperty(string name) => Named(name);

    public static MaterialProperty Named(string name) => Known.GetOrAdd(name, static name => new MaterialProperty(name, Vector4.Zero));

    public override string ToString() => Name;

    private static MaterialProperty Define(string name, Vector4 unset) => Known[name] = new MaterialProperty(name, unset);
}
