namespace MorvelLib.SaveSystem;

/// <summary>The keys of the strings in the local storage.</summary>
public static class PlayerPrefKeys
{
    public const string PlayerIdKey = "PlayerId";
    public const string UserProfileChecksumKey = "UserProfileChecksum";
}
