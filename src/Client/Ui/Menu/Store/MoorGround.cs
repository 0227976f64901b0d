using System.Collections.Concurrent;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The moor with rings of light, as the background of a chest or a pack. It covers its element.</summary>
public sealed class MoorGround : Element
{
    private static readonly ConcurrentDictionary<(Layout Layout, (Colour, Colour) Colours), Sprite> Pictures = [];

    private readonly Layout _layout;
    private readonly LargeImage _image;

    /// <param name="size">The size at which it is painted; the other measures are from its upper left corner.</param>
    /// <param name="round">The radius of the upper corners.</param>
    public MoorGround(Vector2 size, Vector2 sun, float radius, float horizon, float round = 8)
    {
        _layout = new Layout(size, sun, radius, horizon, round);
        Children = [_image = new LargeImage { Inset = 0 }];
    }

    public (Colour Main, Colour Deep) Colours { set => _image.Sprite = PictureOf(value); }

    /// <summary>Returns the colours behind a currency. They are darker than a chest's, because the goods have the same hue.</summary>
    public static (Colour Main, Colour Deep) ColoursOfGoods(string icon)
    {
        var deep = icon switch { "hard" => Hue.HeatherDeep, "key" => Hue.MereDeep, "gear" => Hue.FogDeep, _ => Hue.EmberDeep };
        return (Colour.Mix(Hue.Goods(icon), deep, .55f), Colour.Mix(deep, Hue.Ink, .25f));
    }

    /// <summary>Returns the picture in other colours, so that it can be painted ahead.</summary>
    public Sprite PictureOf((Colour Main, Colour Deep) colours) => Pictures.GetOrAdd((_layout, colours), static key =>
        MoorGrounds.Of(key.Colours, key.Layout.Size, key.Layout.Sun, key.Layout.Radius, key.Layout.Horizon, key.Layout.Round));

    private readonly record struct Layout(Vector2 Size, Vector2 Sun, float Radius, float Horizon, float Round);
}
