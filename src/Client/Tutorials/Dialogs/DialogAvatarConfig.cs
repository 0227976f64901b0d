/*
 * Maps the speaker names in dialog statements to a localised name and a portrait for each mood,
 * which DialogWidget looks up through GetAvatar.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tutorials;

/// <summary>The speakers of the dialogs.</summary>
public sealed class DialogAvatarConfig : SingletonConfigAsset<DialogAvatarConfig>
{
    public const string Morag = "Morag";

    [Asset("Config/DialogAvatarConfig")]
    public DialogAvatarConfig() => AvatarData = [new(Morag, "Tutorial/Speaker/Morag", SpeakerPortrait.Of)];

    public IReadOnlyList<DialogAvatarData> AvatarData { get; }

    /// <summary>Logs an error and returns null if there is no such speaker.</summary>
    public DialogAvatarData? GetAvatar(string name)
    {
        // The match is exact, so "morag" does not find "Morag".
        var avatar = AvatarData.FirstOrDefault(avatar => avatar.AvatarName == name);
        if (avatar == null)
            EngineLog.Error($"There is no speaker \"{name}\".");
        return avatar;
    }
}

public sealed record DialogAvatarData(string AvatarName, string AvatarLocalizationKey, Func<Mood, Sprite> AvatarTexture)
{
    /// <summary>
    /// Made on first use. Records compare their private fields too, so two like entries stop being
    /// equal once only one has been read.
    /// </summary>
    private LocalizedString? _LocalizedName;

    public string LocalizedName => (_LocalizedName ??= new LocalizedString(AvatarLocalizationKey)).Value;
}
