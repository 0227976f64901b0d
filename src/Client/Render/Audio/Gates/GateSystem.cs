namespace Brakmoor.Client.Render.Audio;

/// <summary>Lets some requests pass and drops the others.</summary>
public interface IGateFilter
{
    bool PassThrow();
}

/// <summary>Holds gates by id, creating each on first use.</summary>
public abstract class GateSystem<T> where T : IGateFilter
{
    private readonly Dictionary<string, T> _GateDictionary = [];

    public void Setup() => _GateDictionary.Clear();

    public bool PassThrow(string itemId, string gateId) => GetGate(itemId, gateId).PassThrow();

    /// <param name="itemId">Used only when the gate is created.</param>
    public T GetGate(string itemId, string gateId) =>
        _GateDictionary.TryGetValue(gateId, out var gate) ? gate : _GateDictionary[gateId] = CreateGate(itemId);

    protected abstract T CreateGate(string itemId);
}
