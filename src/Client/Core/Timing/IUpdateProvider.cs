namespace Brakmoor.Client.Core;

/// <summary>Tells of every frame.</summary>
public interface IUpdateProvider
{
    event Action OnUpdate;
}
