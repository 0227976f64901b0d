using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The card of one perk. A click opens its information window.</summary>
public sealed class PerkWidget : Pressable
{
    private static readonly Vector2 CardSize = new(328, 808);

    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    /// <param name="level">The pass level that unlocks it.</param>
    public PerkWidget(InventoryItemDescriptor perk, bool isActive, string bonus, int level)
    {
        string id = perk.ItemDef.Id;
        var (main, deep) = Hue.Rarity(perk.ItemDef.Rarity);
        var glow = isActive ? Colour.Mix(deep, main, .2f) : Hue.Steel;
        var sky = new Skyline(glow.Darker(.75f), glow, Hue.Slate, Horizon: .3f) { Cut = 24 };
        Text state = isActive
            ? new Label("Menu/UI/BattlePass/PerkActive")
            : new Note(LocalizationKeys.PerkLockedPremiumPass, level) { Grow = 1, Lines = 2 };

        Grow = 1;
        Clicked = () => _UIWindowsService.OpenItemInfoWindow(perk, this);
        Children =
        [
            new Image(sky.Sized(CardSize.X, CardSize.Y)) { Inset = 0, KeepsAspect = false },
            new Image(PerkPictures.All.Find(id))
            {
                Top = 72, Width = 288, Height = 288, Components = [new CanvasGroup { Grey = isActive ? 0 : .7f }],
            },
            new Count { Value = bonus, Bottom = 372, Colour = isActive ? Hue.Lichen : Hue.Fog },
            new Heading(LocalizationKeys.GetPerkTitleKey(id)) { Left = 8, Right = 8, Bottom = 260, Height = 108, Lines = 2, Align = .5f },
            new Body(LocalizationKeys.GetPerkDescriptionKey(id))
            {
                Left = 24, Right = 24, Bottom = 104, Height = 144, Lines = 4, Align = .5f, Colour = Hue.Fog,
            },
            new Plate(isActive ? Hue.LichenDeep : Hue.Peat)
            {
                Left = Space.Part, Right = Space.Part, Bottom = Space.Part, Height = 72,
                Flow = Flow.CentredRow, Gap = Space.Inner, Padding = (Space.Part, 0),
                Children = [new Icon(isActive ? "check" : "lock", 28) { Colour = isActive ? Hue.Lichen : Hue.Bone }, state],
            },
        ];
    }

    protected override void OnCreated() => this.Inject();

    protected override void Draw(Pen pen)
    {
        if (HasFocus || State != ControlState.Normal)
            pen.Frame(pen.Area, Hue.Bone, cut: 24);
    }
}
