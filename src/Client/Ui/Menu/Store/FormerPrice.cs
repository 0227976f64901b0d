using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A price that is crossed out. It is hidden while its text is empty.</summary>
public sealed class FormerPrice : Row
{
    private readonly Body _price;

    public FormerPrice()
    {
        Padding = (4, 0);
        Children =
        [
            new Plate(Hue.Rust)
            {
                IsFree = true, Left = 0, Right = 0, Height = 3, Cut = 0, Round = 1, CatchesPointer = false,
                Box = { LocalRotation = Quaternion.Euler(0, 0, 10) },
            },
            _price = new Body { Lines = 1 },
        ];
    }

    public string Value
    {
        set
        {
            _price.Value = value;
            IsActive = value != "";
        }
    }
}
