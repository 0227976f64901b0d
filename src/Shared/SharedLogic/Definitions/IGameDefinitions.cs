namespace GoogleSpreadsheet;

/// <summary>A set of tables with lookups that are derived from them.</summary>
public interface IGameDefinitions
{
    /// <summary>Rebuilds the lookups; whoever fills or replaces a table calls it afterwards.</summary>
    void OnAfterDeserialize();
}
