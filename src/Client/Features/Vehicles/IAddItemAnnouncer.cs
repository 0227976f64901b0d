namespace Brakmoor.Client.Features;

/// <summary>Reports the owned id of a part when it is added.</summary>
public interface IAddItemAnnouncer
{
    /// <summary>Calls back once, for the next new part with this item id. Returns an action that cancels the wait.</summary>
    Action Notify(string itemId, Action<string> callback);
}
