using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tutorials;

/// <summary>A short scripted conversation.</summary>
public sealed record DialogConfig(IReadOnlyList<DialogStatement> DialogData)
{
    public const string Folder = "Tutorial/Dialogs";
}

/// <param name="Avatar">The speaker's name in <see cref="DialogAvatarConfig"/>.</param>
/// <param name="AudioTrackOn">The sound that plays with it, or empty.</param>
public sealed record DialogStatement(string Avatar, string StatementLocalizationKey, Mood Mood = Mood.Calm, string AudioTrackOn = "")
{
    private LocalizedString? _LocalizedStatementString;

    public string Statement => (_LocalizedStatementString ??= new LocalizedString(StatementLocalizationKey)).Value;
}
