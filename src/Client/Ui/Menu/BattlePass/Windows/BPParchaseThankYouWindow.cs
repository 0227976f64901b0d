/*
 * Builds a fixed panel in the constructor, with one perk row for each key in the service's static
 * list, so Setup has no data to fill in and just plays the sound. The single button is both the
 * window's CloseButton and its EnterButton.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Lists what the pass that was just bought grants.</summary>
[Window("SeasonPassPurchaseThankyouWindow")]
public sealed class BPParchaseThankYouWindow : BattlePassWindowBase<bool>
{
    private const float SkyHeight = 320;

    /// <summary>
    /// Static, so the windows of this type share one sky; the constructor asks it for the size that
    /// the panel needs.
    /// </summary>
    private static readonly Skyline Sky = new(Hue.GorseDeep.Darker(.8f), Hue.GorseDeep, Hue.Slate);

    [Template("Prefabs/UI/Windows/SeasonPassPurchaseThankyouWindow")]
    public BPParchaseThankYouWindow() => Content =
    [
        new Panel
        {
            Width = NarrowWidth, Height = 736,
            Children =
            [
                new Image(Sky.Sized(NarrowWidth, SkyHeight)) { Top = 0, KeepsAspect = false },
                new Image(PerkPictures.Pass) { Top = 24, Width = 256, Height = 256 },
                new Title("Menu/UI/BattlePass/Thanks/Title") { Left = Space.Part, Right = Space.Part, Top = 296, Height = 72, Align = .5f },
                new Column
                {
                    Left = Space.Panel, Right = Space.Panel, Top = 384, Gap = Space.Inner,
                    Children = [.. BattlePassService.GetPurchasePerkKeys.Select(key => new BPPurchasePerkItem(key))],
                },
                CloseButton = CreateMainButton("Menu/UI/BattlePass/Thanks/Button"),
            ],
        },
    ];

    /// <summary>
    /// Enter may press this button because it closes the window and spends nothing.
    /// </summary>
    protected override Pressable? EnterButton => CloseButton;

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        _AudioService.PlaySound2D("LevelUp");
    }
}
