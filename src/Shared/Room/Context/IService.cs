namespace GameServerCommon.Services;

/// <summary>A part of a room. It may depend on the configuration and on the services before it in the list.</summary>
public interface IService
{
    /// <summary>Called in list order once all services are registered. Signals reach their subscribers in that order too.</summary>
    void Initialize();
}
