namespace MorvelLib.SharedLogic.Modules;

/// <summary>Registered in the engine's container by the backend, which knows what it has issued. The client has none.</summary>
public interface IPromoValidator
{
    bool Validate(string promocode, string function, string parameter, Guid playerId);
}
