/*
 * Holds the shared palette from which models pick a surface for their MeshBuilder. Callers derive
 * variants with Tint or a with expression, which leave these entries as they are, so a change here
 * reaches each derived surface too. Boles and Crags also recognise their vertices by comparing
 * surfaces without regard to colour, so values other than colour can decide how a vertex is
 * classified.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The surfaces that all models are made of.</summary>
public static class Surfaces
{
    // A vehicle's three colours: about 60 % main, 25 % trim, and a few strips and lenses of team light.
    public static readonly Surface Main = new(0xffffff, Gloss: 0.52f, Wear: 1, Paint: Paint.Main);
    /// <summary>
    /// Shares Paint.Main with Main, so both follow the same livery colour; only the darker base,
    /// about 60 % of white, and the lower gloss set it apart.
    /// </summary>
    public static readonly Surface MainDark = new(0x9a9a9a, Gloss: 0.45f, Wear: 1, Paint: Paint.Main);
    public static readonly Surface Trim = new(0xffffff, Gloss: 0.48f, Wear: 1, Paint: Paint.Trim);
    /// <summary>
    /// The only one of the four livery surfaces that glows.
    /// </summary>
    public static readonly Surface TeamLight = new(0xffffff, Gloss: 0.6f, Glow: 0.55f, Paint: Paint.Accent);

    public static readonly Surface Gunmetal = new(0x42474e, Gloss: 0.55f, Metal: 0.75f, Wear: 0.7f);
    public static readonly Surface Steel = new(0x8d9297, Gloss: 0.62f, Metal: 0.9f, Wear: 0.3f);
    public static readonly Surface Dark = new(0x24262a, Gloss: 0.3f, Metal: 0.2f, Wear: 0.35f);
    public static readonly Surface Brass = new(0xb98b43, Gloss: 0.7f, Metal: 0.5f);
    public static readonly Surface Copper = new(0xa85a35, Gloss: 0.6f, Metal: 0.9f, Wear: 0.2f);
    public static readonly Surface Rubber = new(0x232221, Gloss: 0.18f);
    public static readonly Surface Glass = new(0x0d1a22, Gloss: 0.97f, Metal: 0.25f);
    public static readonly Surface Canvas = new(0x6b6248, Gloss: 0.05f);
    public static readonly Surface HeadLight = new(0xfff0cf, Gloss: 0.8f, Glow: 0.6f);
    public static readonly Surface TailLight = new(0xff2a12, Gloss: 0.8f, Glow: 0.4f);
    public static readonly Surface Ember = new(0xff7a1e, Gloss: 0.6f, Glow: 0.6f);

    /// <summary>Paint that chips like a vehicle's but ignores the livery. Tint it to set its colour.</summary>
    public static readonly Surface Enamel = new(0xd79a24, Gloss: 0.52f, Wear: 1);

    public static readonly Surface Timber = new(0x8a6a48, Gloss: 0.12f, Wear: 0.25f);
    /// <summary>
    /// Boles derives its standing and fallen trunks from this, so a new gloss or metal value
    /// changes standing trunks as well as plain bark.
    /// </summary>
    public static readonly Surface Bark = new(0x5b4636, Gloss: 0.05f);
    public static readonly Surface FreshWood = new(0xd2a56c, Gloss: 0.15f);
    public static readonly Surface Concrete = new(0x9a978e, Gloss: 0.1f, Wear: 0.15f);
    public static readonly Surface Rust = new(0x8b4a2b, Gloss: 0.22f, Metal: 0.3f, Wear: 0.4f);
    public static readonly Surface TinRoof = new(0x7f8c8d, Gloss: 0.5f, Metal: 0.5f, Wear: 0.4f);
    /// <summary>
    /// Crags makes its blocks from this with Wear = 1. Another surface that matches that one in all
    /// but colour would pass for a block in Crags.IsBlock.
    /// </summary>
    public static readonly Surface Rock = new(0x807c74, Gloss: 0.12f);
    /// <summary>
    /// Needles and Grass are the only entries that set Sway, and needles get half as much as grass.
    /// </summary>
    public static readonly Surface Needles = new(0x3d5a2f, Gloss: 0.1f, Wear: 1, Sway: 0.5f);
    public static readonly Surface Grass = new(0x76803a, Gloss: 0.08f, Wear: 1, Sway: 1);
}
