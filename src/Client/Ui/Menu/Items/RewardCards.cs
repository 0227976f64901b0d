using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The cards that show rewards, both after a battle and in the hangar.</summary>
public static class RewardCards
{
    public const float Width = 248, Height = 264;

    public static InventoryItemHost CreateHost() => new(InventoryItemWidgetType.Big) { Width = Width, Height = Height, IsLoot = true };

    /// <summary>Lets a card pop up after a delay, in real seconds.</summary>
    public static IEnumerator Reveal(Element card, float delay)
    {
        const float StartScale = .8f;
        card.Box.LocalScale = new Vector3(StartScale);
        yield return Wait.RealSeconds(delay);
        yield return card.Run(Motion.Reward, t => card.Box.LocalScale = new Vector3(StartScale + (1 - StartScale) * Ease.Pop(t)));
    }

    /// <summary>The width of a list that shows this many cards without scrolling.</summary>
    public static float RowWidth(int count) => count * (Width + Space.Part) - Space.Part;
}
