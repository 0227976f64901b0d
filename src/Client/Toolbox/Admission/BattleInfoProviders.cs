namespace Brakmoor.Client.Toolbox;

/// <summary>What a game mode has to do before its battle.</summary>
public interface IGameModeInfo
{
    void Prepare();
}

/// <summary>Whether the player may enter a battle.</summary>
public interface IAdmissionValidationInfo
{
    bool AdmissionGranted();
}

/// <summary>Gives a battle button its game mode.</summary>
public abstract class GameModeInfoProvider : Component
{
    public abstract IGameModeInfo GetInfo();
}

/// <summary>Gives a battle button its admission rule.</summary>
public abstract class AdmissionValidationProviderBase : Component
{
    public abstract IAdmissionValidationInfo GetInfo();
}
