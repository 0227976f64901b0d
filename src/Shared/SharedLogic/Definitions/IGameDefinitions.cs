namespace GoogleSpreadsheet;

/// <summary>A set of tables with lookups that are derived from them.</summary>
public interface IGameDefinitions
{
    /// <summary>Rebuilds the lookups. Call it after filling or replacing a table.</summary>
    void OnAfterDeserialize();
}
