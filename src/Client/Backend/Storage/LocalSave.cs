using System.Globalization;
using Brakmoor.Client.Backend;
using MorvelLib.SharedLogicBase;
using MorvelLib.UniversalSerializer;
using S;

namespace MorvelLib.SaveSystem;

/// <summary>The player's state in the local storage: written atomically, and verified when it is read.</summary>
/// <remarks>The database notices damage to its own structure only, so a checksum is kept beside the state.</remarks>
public sealed class LocalSave(IStorage storage)
{
    /// <summary>Stores the state with the commands that led to it. If this throws, the storage is unchanged.</summary>
    public void Write(byte[] state, IEnumerable<Command> commands) => InTransaction(() =>
    {
        foreach (var command in commands)
            storage.AddCommand(command);

        Put(state);
    });

    /// <summary>Stores a state that needs none of the stored commands, and drops them.</summary>
    public void Replace(byte[]? state) => InTransaction(() =>
    {
        storage.RemoveAllCommands();
        Put(state);
    });

    /// <summary>Returns the saved state, or null if it is missing or was damaged and set aside. Throws on a read error.</summary>
    public UserProfile? Read()
    {
        if (storage.UserProfile is not { } state)
            return null;

        try
        {
            return Decode(state);
        }
        catch (RecordFormatException damage)
        {
            SetAside(state, damage.Message);
            return null;
        }
    }

    private static string ChecksumOf(byte[]? state) =>
        state == null ? "" : HashUtils.ComputeHash(state).ToString(CultureInfo.InvariantCulture);

    private UserProfile Decode(byte[] state)
    {
        string checksum = ChecksumOf(state);
        if (storage.GetString(PlayerPrefKeys.UserProfileChecksumKey, checksum) != checksum)
            throw new RecordFormatException("Its checksum does not match.");

        return Serializer.Deserialize<UserProfile>(state) is { UserId.Length: 16 } profile
            ? profile
            : throw new RecordFormatException("It names no player.");
    }

    // The copy comes first: if it cannot be made, the storage keeps what may still be rescued.
    private void SetAside(byte[] state, string reason)
    {
        if (ContainerHolder.World.Application.DataFolder is { } folder)
        {
            storage.SetAsideFile = System.IO.Path.Combine(folder, $"profile{ServicesConnection.CurrentSuffix}{WholeFile.Damaged}");
            WholeFile.Write(storage.SetAsideFile, state);
        }

        Replace(null);
        EngineLog.Error($"The saved profile is damaged and was set aside: {reason}");
    }

    private void Put(byte[]? state)
    {
        storage.UserProfile = state;
        storage.SetString(PlayerPrefKeys.UserProfileChecksumKey, ChecksumOf(state));
    }

    private void InTransaction(Action write)
    {
        try
        {
            storage.BeginTransaction();
            write();
            storage.Commit();
        }
        catch
        {
            storage.Rollback();
            throw;
        }
    }
}
