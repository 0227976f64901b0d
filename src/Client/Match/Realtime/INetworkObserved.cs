namespace Brakmoor.Client.Match;

/// <summary>The state behind a network view. Its owner writes it; the other clients read the same values in the same order.</summary>
public interface INetworkObserved
{
    void Write(StateStream stream);

    /// <param name="stream">Throws <see cref="InvalidDataException"/> if the next value is missing or of another type.</param>
    /// <param name="sentAt">When the owner wrote it, on the room's clock.</param>
    void Read(StateStream stream, int sentAt);
}
