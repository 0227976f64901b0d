using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.ItemWidget;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A won item's card, which flips in before rays in its rarity's colour.</summary>
public sealed class RouletteRewardWidget : Element
{
    private const float _AnimationTime = 1.3f;

    /// <summary>The part of the time that a passing card takes to fade in; in the rest it fades out.</summary>
    private const float FadeInShare = .7f;

    private const float RaysSize = 1320, RaysDegreesPerSecond = 8, FrameWidth = 8, CaptionHeight = 144;

    [Dependency] private readonly ShardsService _ShardsService = null!;

    private readonly CanvasGroup _HostCanvasGroup = new() { BlocksPointer = false };
    private readonly LargeImage _rays;
    private readonly Panel _frame;
    private readonly ChestRewardWidget _ItemWidget;
    private readonly Title _title;
    private readonly Label _subtitle;
    private float _AnimationSpeedMultiplier = 1;

    public RouletteRewardWidget()
    {
        Components = [_HostCanvasGroup];
        Children =
        [
            new Element
            {
                Width = RaysSize, Height = RaysSize,
                Components = [new SimpleRotationTransform { Speed = new Vector3(0, 0, RaysDegreesPerSecond) }],
                Children = [_rays = new LargeImage(MoorGrounds.Rays) { Inset = 0, Clips = false }],
            },
            _frame = new Panel
            {
                Width = 416, Height = 516, Cut = 20, Colour = Hue.Bone,
                Children =
                [
                    _ItemWidget = new ChestRewardWidget(CaptionHeight) { Inset = FrameWidth },
                    new Column
                    {
                        Left = 24, Right = 24, Bottom = 2 * FrameWidth, Height = CaptionHeight - FrameWidth, Flow = Flow.CentredColumn,
                        Children =
                        [
                            _title = new Title { Height = 68, Align = .5f },
                            _subtitle = new Label { Colour = Hue.Fog, Align = .5f },
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>True while its animation runs.</summary>
    public bool Busy { get; private set; }

    public void ShowItemRewardAnimation(InventoryItemDescriptor item, bool hideOnComplete)
    {
        IsActive = true;
        _AnimationSpeedMultiplier = 1;
        var whole = _ShardsService.ResolveShard(item).ItemDef;
        _rays.Colour = ItemColours.Of(whole).Main;
        _ItemWidget.SetItem(item);
        ShowCaption(item, whole);
        StartRoutine(Animate(hideOnComplete));
    }

    public void Hide()
    {
        IsActive = false;
        Busy = false;
    }

    public void Skip(float speedMultiplier) => _AnimationSpeedMultiplier = speedMultiplier;

    protected override void OnCreated() => this.Inject();

    private static float EaseOutBounce(float value)
    {
        const float Steepness = 7.5625f, Parts = 2.75f;
        var (centre, height) = (value * Parts) switch
        {
            < 1 => (0, 0),
            < 2 => (1.5f, .75f),
            < 2.5f => (2.25f, .9375f),
            _ => (2.625f, .984375f),
        };
        float fromCentre = value - centre / Parts;
        return Steepness * fromCentre * fromCentre + height;
    }

    private void ShowCaption(InventoryItemDescriptor item, ItemDef whole)
    {
        if (ItemWidgetConstructionService.IsSimpleType(whole.ItemType))
        {
            _title.Value = item.Count.ToCleverSymbolString();
            _subtitle.SetLocalized(LocalizationKeys.GetCountedItemNameKey(whole, item.Count));
            return;
        }

        _title.SetLocalized(LocalizationKeys.GetItemNameKey(whole));
        _subtitle.SetLocalized(whole == item.ItemDef ? LocalizationKeys.GetItemRarity(whole.Rarity) : "Menu/Chests/Shards", item.Count);
    }

    private IEnumerator Animate(bool hideOnComplete)
    {
        Busy = true;
        for (float time = 0; time < _AnimationTime; time += Clock.Delta * _AnimationSpeedMultiplier)
        {
            Show(time / _AnimationTime, hideOnComplete);
            yield return null;
        }

        Show(1, hideOnComplete);
        Busy = false;
    }

    private void Show(float part, bool fadesOut)
    {
        float fadeIn = fadesOut ? FadeInShare : 1;
        _frame.Box.LocalRotation = Quaternion.Euler(0, -90 * (1 - EaseOutBounce(part)), 0);
        _HostCanvasGroup.Alpha = part <= fadeIn ? Ease.Out(part / fadeIn) : 1 - Ease.Out((part - fadeIn) / (1 - fadeIn));
    }
}
