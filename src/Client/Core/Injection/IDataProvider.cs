namespace Brakmoor.Client.Core;

/// <summary>Provides data that may be replaced while the game runs.</summary>
public interface IDataProvider<out T>
{
    T Data { get; }
}
