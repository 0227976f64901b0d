namespace Brakmoor.Client.Toolbox;

/// <summary>A component that is told which object of this type to use.</summary>
public interface IInterested<in T>
{
    void Notify(T item);
}
