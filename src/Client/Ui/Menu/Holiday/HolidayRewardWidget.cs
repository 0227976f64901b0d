/*
 * Draws one reward step as a card and moves it between locked, next, takeable and completed. Setup
 * is the single entry point: it derives the whole look from the HolidayStep passed in, so it can
 * be called again whenever the step changes. The only state carried from one call to the next is
 * whether the take button was showing, and that decides if Celebrate plays its sound and pop.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>What one step of a holiday shows.</summary>
/// <param name="RelativeCost">The points between the previous step and this one.</param>
/// <param name="StepsAhead">0 for the next step, negative for those before it.</param>
public readonly record struct HolidayStep(
    List<HolidayRewardDef> Rewards, int RelativeCost, bool IsOpened, bool IsCompleted, int StepsAhead);

/// <summary>The card of one step, hanging on a cord: its rewards, and its cost or its take button.</summary>
public sealed class HolidayRewardWidget : Element
{
    public const float CardWidth = 208;

    /// <summary>
    /// The card's top sits at CordLength, so the connection line fills exactly the 128 units above
    /// it.
    /// </summary>
    private const float CordLength = 128, FootHeight = 56, MaxHeight = 600;

    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Image _ConnectionLine;
    private readonly Panel _card;
    private readonly CanvasGroup _cellsFade = new();
    /// <summary>
    /// A fixed pool, built once and reused by each Setup. Its length is the limit on rewards per
    /// step.
    /// </summary>
    private readonly HolidayRewardInventoryItemHostContainer[] _Hosts = [new(), new()];
    private readonly Button _TakeButton;
    private readonly Row _cost;
    private readonly Heading _CostAmountText;
    private readonly PlateFrame _frame;

    public HolidayRewardWidget()
    {
        ContainerHolder.Inject(this);
        Width = CardWidth;
        Height = MaxHeight;
        Children =
        [
            _ConnectionLine = new Image { Top = 0, Width = 6, Height = CordLength },
            _card = new Panel
            {
                Left = 0, Right = 0, Top = CordLength, Colour = Hue.Peat, Flow = Flow.Column, Padding = Space.Inner, Gap = Space.Inner,
                Children =
                [
                    new Column { Gap = Space.Inner, Components = [_cellsFade], Children = [.. _Hosts.Select(cell => cell.Host)] },
                    _TakeButton = new Button("Menu/UI/Holiday/Take", "check") { Height = FootHeight },
                    _cost = new Row
                    {
                        Height = FootHeight, Flow = Flow.CentredRow, Gap = Space.Inner,
                        Children = [new Icon("lantern", 36) { Colour = Hue.Ember }, _CostAmountText = new Heading()],
                    },
                    _frame = new PlateFrame(Hue.Gorse, 24),
                ],
            },
        ];
    }

    /// <param name="init">Shows the state without animation.</param>
    public void Setup(HolidayStep step, Action onTake, bool init)
    {
        // This only logs. The loop below runs over the hosts, so with three rewards the first two
        // are shown and the third is left out.
        if (step.Rewards.Count > _Hosts.Length)
            EngineLog.Error("too much hosts");

        foreach (var (index, cell) in _Hosts.Index())
        {
            var host = cell.Host;
            host.IsActive = index < step.Rewards.Count;
            if (!host.IsActive)
                continue;

            var item = _ItemsService.GetItemDescriptor(step.Rewards[index].ItemId, step.Rewards[index].Count);
            // A single reward gets the taller cell, while two share the card at 172 each.
            host.Height = step.Rewards.Count == 1 ? 256 : 172;
            host.SetHostData(new InventoryItemWidgetData(item, showInfo: true, fullRP: false));
            cell.Setup(step.IsCompleted);
        }

        bool canTake = step is { IsOpened: true, IsCompleted: false };
        // This must run before the button's IsActive is overwritten below, because it compares the
        // old state with the new. The step celebrates only on the change to takeable, not when a
        // takeable step is set up again.
        if (canTake && !init && !_TakeButton.IsActive && IsRunning)
            Celebrate();

        _TakeButton.IsActive = canTake;
        _TakeButton.Clicked = onTake;
        // Only the next unopened step shows its cost. Later ones show neither cost nor button.
        _cost.IsActive = step is { IsOpened: false, StepsAhead: 0 };
        _CostAmountText.Number = step.RelativeCost;
        _frame.IsActive = canTake || _cost.IsActive;
        _frame.Colour = canTake ? Hue.Gorse : Hue.Bone;
        _ConnectionLine.Colour = step.IsOpened ? Hue.Gorse : Hue.Steel;
        // Steps further ahead are fainter: one ahead gives 0.825, four ahead give 0.6, and twelve
        // would reach 0. The next step and those before it stay at full strength.
        _cellsFade.Alpha = step.StepsAhead > 0 ? .9f - .075f * step.StepsAhead : 1;
    }

    /// <summary>
    /// Restores full size, so a pop interrupted by hiding the card can't leave it shrunk when it is
    /// shown again.
    /// </summary>
    protected override void OnDisabled() => _card.Box.LocalScale = Vector3.One;

    private void Celebrate()
    {
        _AudioService.PlaySound2D("StepCompleted");
        // The scale goes from 0.8 where the eased value is 0 to 1 where it is 1.
        StartRoutine(this.Run(Motion.Reward, t => _card.Box.LocalScale = new Vector3(MathX.Lerp(.8f, 1, Ease.Pop(t)))));
    }
}
