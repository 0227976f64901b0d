namespace Brakmoor.Client.Backend;

/// <summary>Developer switches. Each value is the index of the bit that stores the switch.</summary>
public enum DeveloperFlags
{
    Analytics_Lock = 0,
    Debug_Panel = 1,
    User_Experience_Lock = 2,
    Photon_Lag = 3,
}
