using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A pack's picture on the moor, with its bonus on a ribbon.</summary>
public sealed class PackStage : Element
{
    private const float PictureTop = 10;

    private static readonly BonusColor[] _BonusColors =
        [new(Hue.Fog, new Vector2(1, 20)), new(Hue.Lichen, new Vector2(20, 40)), new(Hue.Ember, new Vector2(40, float.MaxValue))];

    private readonly MoorGround _ground;
    private readonly LargeImage _picture;
    private readonly Ribbon _BonusRoot;

    public PackStage(float width, float height)
    {
        var picture = PackPictures.Size * Math.Min(width / PackPictures.Size.X, (height - PictureTop) / PackPictures.Size.Y);
        Left = 0;
        Top = 0;
        Width = width;
        Height = height;
        Children =
        [
            _ground = new MoorGround(new Vector2(width, height), new Vector2(width / 2, height * .54f), width * .33f, height * .7f),
            _picture = new LargeImage { Top = (height + PictureTop - picture.Y) / 2, Width = picture.X, Height = picture.Y },
            _BonusRoot = new Ribbon(TextStyles.Callout) { Left = 10, Top = 10 },
        ];
    }

    /// <param name="goods">The icon name of the currency in the pack.</param>
    /// <param name="bonus">In percent; 0 shows no ribbon.</param>
    public void Show(Sprite? picture, string goods, int bonus = 0)
    {
        _ground.Colours = MoorGround.ColoursOfGoods(goods);
        _picture.Sprite = picture;
        _BonusRoot.Value = bonus > 0 ? $"+{bonus}%" : "";
        if (Array.Find(_BonusColors, entry => bonus >= entry.Range.X && bonus < entry.Range.Y) is { } band)
            _BonusRoot.Colour = band.Color;
    }

    /// <param name="Range">The lowest bonus, and the bound above the highest.</param>
    private sealed record BonusColor(Colour Color, Vector2 Range);
}
