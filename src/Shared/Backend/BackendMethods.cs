namespace S;

/// <summary>The names of the backend's methods. Each is the last segment of its address.</summary>
public static class BackendMethods
{
    public const string Init = "InitRequest";
    public const string ProcessCommandsBatch = "ProcessCommandsBatchRequest";
    public const string SyncTime = "SyncTime";
    public const string ValidateSession = "ValidateSession";
    public const string Definitions = "DefsRequest";
    public const string Promo = "Promo";
    public const string GetServerInbox = "GetServerInbox";
    public const string SetSocialId = "SetFacebookId";
    public const string GetProfileBySocialId = "GetProfileByFacebookId";
}
