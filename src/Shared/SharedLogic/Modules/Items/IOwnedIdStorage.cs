namespace MorvelLib.SharedLogic.Modules;

/// <summary>A storage whose items are instances with owned ids, not counts.</summary>
public interface IOwnedIdStorage
{
    bool HaveOwnedId(string? ownedId);
}
