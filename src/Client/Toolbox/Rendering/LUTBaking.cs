using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Toolbox;

/// <summary>Draws a colour grading table as a picture, so that it can be saved and edited.</summary>
public sealed class LUTBaking(Texture sourceLUT) : Component
{
    public Texture SourceLUT => sourceLUT;

    /// <summary>Returns the operation that copies the table into a render target.</summary>
    public PictureModule GetCommandBuffer() => new(SourceLUT) { Name = "Blit neutral lut" };
}
