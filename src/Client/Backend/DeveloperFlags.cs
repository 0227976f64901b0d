namespace Brakmoor.Client.Backend;

/// <summary>The developer's switches, by the number of the bit in which each is stored.</summary>
public enum DeveloperFlags
{
    Analytics_Lock = 0,
    Debug_Panel = 1,
    User_Experience_Lock = 2,
    Photon_Lag = 3,
}
