namespace Brakmoor.Client.Features;

/// <summary>Tells the owned id of a part that is about to be added.</summary>
public interface IAddItemAnnouncer
{
    /// <summary>Calls back once, for the next new part of this definition. The answer cancels the wait.</summary>
    Action Notify(string itemId, Action<string> callback);
}
