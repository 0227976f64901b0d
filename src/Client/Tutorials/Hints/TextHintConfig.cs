using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tutorials;

/// <summary>The asset that holds a hint.</summary>
public sealed record TextHintConfig(TextHint HintData)
{
    public const string Folder = "Tutorial/TextHints";
}

/// <summary>One sentence that tells the player what to do next.</summary>
public sealed record TextHint(string HintLocalizationKey, Mood Mood = Mood.Calm)
{
    private LocalizedString? _LocalizedHintString;

    public string Hint => (_LocalizedHintString ??= new LocalizedString(HintLocalizationKey)).Value;
}
