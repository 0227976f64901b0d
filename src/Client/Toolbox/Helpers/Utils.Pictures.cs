using Brakmoor.Engine.Graphics;
using SkiaSharp;

namespace Brakmoor.Client.Core;

/// <summary>The part of <c>Utils</c> that reads what was drawn into a render target.</summary>
public static class PictureUtils
{
    private const int JpegQuality = 75;

    extension(Utils)
    {
        /// <summary>Returns a copy, which is not affected by later drawing into the target.</summary>
        public static Texture ConvertToTexture2D(RenderTarget renderTexture) => renderTexture.ReadPixels();

        public static byte[] EncodeToPNG(RenderTarget renderTexture) => renderTexture.Texture.ToPng();

        public static byte[] EncodeToJPG(RenderTarget renderTexture)
        {
            using var picture = SKBitmap.Decode(EncodeToPNG(renderTexture));
            using var file = picture.Encode(SKEncodedImageFormat.Jpeg, JpegQuality);
            return file.ToArray();
        }

        public static byte[] EncodeToTGA(RenderTarget renderTexture)
        {
            // Uncompressed true colour, 32 bits of which 8 are alpha, bottom row first as in the target.
            var picture = renderTexture.ReadPixels();
            using var file = new MemoryStream();
            using var writer = new BinaryWriter(file);
            writer.Write([0, 0, 2, 0, 0, 0, 0, 0, 0, 0, 0, (byte)0]);
            writer.Write((ushort)picture.Width);
            writer.Write((ushort)picture.Height);
            writer.Write([32, (byte)8]);
            for (var pixels = picture.Pixels; !pixels.IsEmpty; pixels = pixels[4..])
                writer.Write([pixels[2], pixels[1], pixels[0], pixels[3]]);

            return file.ToArray();
        }
    }
}
