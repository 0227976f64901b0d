using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>What a bench shows in one state. A card holds no rules; its host handles the buttons.</summary>
public abstract class WorkshopSlotWidgetBase : Element
{
    internal const float Margin = 24, ButtonHeight = 80;

    protected WorkshopSlotWidgetBase(Sprite bench)
    {
        Bench = bench;
        Inset = 0;
    }

    /// <summary>The host shows it behind the card.</summary>
    public Sprite Bench { get; }

    public virtual Colour FrontColour => Hue.Slate;

    [Catalogue]
    public static void AddTemplates(ResourceStore resources)
    {
        Add<EmptyWorkshopSlotWidget>();
        Add<LockedWorkshopSlotWidget>();
        Add<PurchasableWorkshopSlot>();
        Add<UnlockableWorkshopSlotWidget>();
        Add<OngoingProductionWidget>();
        Add<CompletedProductionWidget>();
        Add<RepeatProductionWidget>();
        resources.AddTemplate(Path.GetWorkshopUnlockInfoPath("workshop_slot_5"), () => new PerkUnlockDetails());

        void Add<T>() where T : WorkshopSlotWidgetBase, new() =>
            resources.AddTemplate(Path.GetWorkshopWidgetPath(typeof(T)), () => new T());
    }

    /// <summary>Called just before the card is released.</summary>
    public virtual void Cleanup() { }

    /// <summary>The area on the front of the bench, inside its margins.</summary>
    internal static Element Front(params IReadOnlyList<SceneObject> children) =>
        new() { Inset = new Edges(Margin, WorkshopSlotHost.FrontTop + Margin, Margin, Margin), Children = children };

    /// <summary>The heading and explanation of a bench that makes nothing: the keys "Title" and "Text" below the prefix.</summary>
    internal static Element Explanation(string textPrefix, int lines = 5) => new Column
    {
        Left = 0, Right = 0, Top = 0, Gap = Space.Inner,
        Children = [new Heading($"{textPrefix}/Title") { Height = 48 }, new Body($"{textPrefix}/Text") { Colour = Hue.Fog, Lines = lines }],
    };

    /// <summary>The row of buttons at the bottom of the front.</summary>
    internal static Row Foot(params IReadOnlyList<SceneObject> buttons) =>
        new() { Left = 0, Right = 0, Bottom = 0, Height = ButtonHeight, Gap = Space.Inner, Children = buttons };
}
