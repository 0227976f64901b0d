namespace Brakmoor.Client.App;

/// <summary>How the running program was built.</summary>
public static class Build
{
#if DEBUG
    public const bool IsDevelopment = true;
#else
    public const bool IsDevelopment = false;
#endif
}
