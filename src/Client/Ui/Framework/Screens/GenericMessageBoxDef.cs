namespace MorvelLib.UI;

/// <summary>The content of a message box. Its texts are already localized; a button without a label is hidden.</summary>
public sealed record GenericMessageBoxDef
{
    public const string DefaultTemplateName = nameof(GenericMessageBoxScreen);

    public string Caption { get; init; } = "";

    public string Description { get; init; } = "";

    public string Icon { get; init; } = "";

    public string ButtonALabel { get; init; } = "";

    public string ButtonBLabel { get; init; } = "";

    public Action? ButtonAAction { get; init; }

    public Action? ButtonBAction { get; init; }

    public Action? TapAnywhereAction { get; init; }

    public string Template { get; init; } = DefaultTemplateName;

    /// <summary>A press hides the box. Without this it stays until it is closed through the <see cref="Gui"/>.</summary>
    public bool AutoHide { get; init; } = true;
}
