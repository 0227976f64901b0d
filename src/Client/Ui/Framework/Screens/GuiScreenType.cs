namespace MorvelLib.UI;

/// <summary>A layer of the <see cref="Gui"/>. There is one instance of each, so layers are compared by identity.</summary>
public sealed class GuiScreenType : IComparable<GuiScreenType>
{
    public const int Step = 100;

    public static readonly GuiScreenType
        Background = new(1 * Step, nameof(Background)),
        Screen = new(2 * Step, nameof(Screen)) { AllowDuplicates = false, Stackable = true },
        InBattleScreen = new(3 * Step, nameof(InBattleScreen)),
        Permanent = new(4 * Step, nameof(Permanent)),
        Overlay = new(5 * Step, nameof(Overlay)) { AllowDuplicates = false },
        Loading = new(6 * Step, nameof(Loading)) { AllowDuplicates = false },
        Dialog = new(7 * Step, nameof(Dialog)),
        Achievement = new(8 * Step, nameof(Achievement)),
        ConnectionStatusOverlay = new(9 * Step, nameof(ConnectionStatusOverlay)),
        ServerMessageOverlay = new(10 * Step, nameof(ServerMessageOverlay)),
        Tooltip = new(11 * Step, nameof(Tooltip)) { AllowDuplicates = false };

    private GuiScreenType(int order, string name)
    {
        Order = order;
        Name = name;
    }

    public int Order { get; }

    public string Name { get; }

    /// <summary>Showing a template that is already visible creates a second instance.</summary>
    public bool AllowDuplicates { get; private init; } = true;

    /// <summary>The layer's screens enter the back stack.</summary>
    public bool Stackable { get; private init; }

    /// <summary>Showing a screen of this layer hides the previous one.</summary>
    internal bool IsFullScreen => this == Screen || this == InBattleScreen;

    public int CompareTo(GuiScreenType? other) => other == null ? 1 : Order.CompareTo(other.Order);

    public override string ToString() => Name;
}
