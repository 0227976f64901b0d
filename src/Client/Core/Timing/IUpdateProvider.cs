namespace Brakmoor.Client.Core;

/// <summary>Raises an event every frame.</summary>
public interface IUpdateProvider
{
    event Action OnUpdate;
}
