namespace MorvelLib.SaveSystem;

/// <summary>The keys of the strings in the local storage.</summary>
public static class PlayerPrefKeys
{
    public const string PlayerIdKey = "PlayerId";
    public const string UserProfileChecksumKey = "UserProfileChecksum";

    /// <summary>The path of a damaged save that no copy could restore; empty once the player has been told.</summary>
    public const string LostSaveKey = "LostSave";
}
