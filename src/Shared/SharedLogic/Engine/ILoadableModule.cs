namespace MorvelLib.SharedLogic;

/// <summary>A module with work to do once all states are restored and upgraded.</summary>
public interface ILoadableModule
{
    void Load();
}
