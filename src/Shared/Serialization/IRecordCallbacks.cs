namespace Brakmoor.Shared.Serialization;

/// <summary>A record that packs its keyed members before it is written, and unpacks them after it was read.</summary>
public interface IRecordCallbacks
{
    void OnBeforeSerialize();

    void OnAfterDeserialize();
}
