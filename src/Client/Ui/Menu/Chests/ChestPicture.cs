using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A chest's illustration at a given width. The upper quarter is empty while the lid is closed.</summary>
public sealed class ChestPicture : Element
{
    private readonly LargeImage _image;

    public ChestPicture(float width)
    {
        Width = width;
        Height = MathF.Round(width * ChestPictures.Size.Y / ChestPictures.Size.X);
        Children = [_image = new LargeImage { Inset = 0 }];
    }

    public void Show(ChestProductData chest, bool isOpen = false) => _image.Sprite = ChestPictures.Of(chest.Def.Id, isOpen);
}
