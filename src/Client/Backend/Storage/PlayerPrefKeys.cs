namespace MorvelLib.SaveSystem;

/// <summary>The keys of the strings in the local storage.</summary>
public static class PlayerPrefKeys
{
    public const string PlayerIdKey = "PlayerId";
    public const string UserProfileChecksumKey = "UserProfileChecksum";

    /// <summary>Where the damaged save lies that no copy could restore; empty once the player has been told.</summary>
    public const string LostSaveKey = "LostSave";
}
