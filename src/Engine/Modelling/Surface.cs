namespace Brakmoor.Engine.Modelling;

/// <summary>What a face is made of.</summary>
/// <param name="Colour">sRGB, as 0xRRGGBB.</param>
/// <param name="Gloss">0 is chalk, 1 a mirror.</param>
/// <param name="Metal">0 is plastic, wood or paint, 1 bare metal.</param>
/// <param name="Glow">Light given off; 1 is eight times as bright as a sunlit white wall.</param>
/// <param name="Wear">How much paint is chipped off the bevels.</param>
/// <param name="Sway">How far the wind moves it.</param>
public readonly record struct Surface(
    uint Colour, float Gloss = 0.2f, float Metal = 0, float Glow = 0, float Wear = 0, float Sway = 0, Paint Paint = Paint.None)
{
    public Surface Tint(uint colour) => this with { Colour = colour };
}

/// <summary>Which of its material's colours a surface takes; its own colour then only tints that.</summary>
public enum Paint : byte
{
    None = 0,
    Main = 1,
    Trim = 2,
    Accent = 3,
}
