using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using SkiaSharp;

namespace Brakmoor.Client.Content;

/// <summary>The large pictures of currencies, experience and tickets: their icons, extruded as thick coloured plates.</summary>
public static class GoodsPictures
{
    private const float Size = 128, IconSize = 104, Thickness = 10, Tilt = -8;

    private static readonly (ItemType Type, string Id)[] Goods =
    [
        (ItemType.Currency, ItemsConstants.CurrencySoft),
        (ItemType.Currency, ItemsConstants.CurrencyHard),
        (ItemType.Currency, ItemsConstants.CurrencyKeys),
        (ItemType.Currency, ItemsConstants.CurrencyMegaKeys),
        (ItemType.Currency, ItemsConstants.CurrencyGears),
        (ItemType.Currency, ItemsConstants.CurrencyHoliday),
        (ItemType.Experience, ItemsConstants.Experience),
        (ItemType.Ticket, ItemsConstants.TicketId),
    ];

    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        foreach (var (type, id) in Goods)
        {
            if (Path.FindItemPreview(type, id) is { } path)
                resources.AddAsset(path, () => PictureOf(id));
        }
    }

    private static Sprite PictureOf(string id) => new(id, new Vector2(Size), (canvas, area) => Draw(canvas, area, MenuIcons.OfGoods(id)));

    private static void Draw(SKCanvas canvas, SKRect area, string icon)
    {
        var shape = Icons.Sheet.Find(icon)?.At(new Vector2(IconSize)) ?? throw new KeyNotFoundException($"There is no icon \"{icon}\".");
        var face = Hue.Goods(icon);
        var edge = Colour.Mix(face, Hue.Ink, .55f);
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(area.Width / Size, area.Height / Size);
        canvas.RotateDegrees(Tilt);
        for (float depth = Thickness; depth > 0; depth--)
            Stamp(canvas, shape, depth, edge, edge);

        Stamp(canvas, shape, depth: 0, Colour.Mix(face, Colour.White, .35f), face);
    }

    private static void Stamp(SKCanvas canvas, Shape shape, float depth, Colour top, Colour bottom)
    {
        var place = SKRect.Create(-IconSize / 2, (-IconSize - Thickness) / 2 + depth, IconSize, IconSize);
        SKColor[] colours = [new(top.Red, top.Green, top.Blue), new(bottom.Red, bottom.Green, bottom.Blue)];
        using var shade = SKShader.CreateLinearGradient(new(0, place.Top), new(0, place.MidY), colours, SKShaderTileMode.Clamp);
        using var tint = new SKPaint { Shader = shade, BlendMode = SKBlendMode.SrcIn };

        canvas.SaveLayer();
        using (new SKAutoCanvasRestore(canvas))
            shape.Draw(canvas, place);
        canvas.DrawPaint(tint);
        canvas.Restore();
    }
}
