using Brakmoor.Engine.Graphics;

namespace QV.UI;

/// <summary>The disk cache of item previews. Read and write errors are logged, and the preview is rendered again next time.</summary>
public sealed class ItemPreviewFiles
{
    /// <summary>Increase this when the models or the render setup change.</summary>
    public const int CurrentVersion = 4;

    private const string FolderName = "ItemPreviews", StateFileName = "_ItemPreviewServiceState.data", OwnerFileName = "_Owner.txt";
    private const int Size = ItemPicture.Size, FileLength = Size * Size * 4;

    private readonly string? _folder;
    private Dictionary<string, ItemPreviewState> _states = [];

    /// <param name="dataFolder">If null, nothing is stored.</param>
    /// <param name="playerId">Owned vehicle ids repeat between players, so another player's previews are discarded.</param>
    public ItemPreviewFiles(string? dataFolder, string playerId)
    {
        _folder = dataFolder == null ? null : System.IO.Path.Combine(dataFolder, FolderName);
        Attempt(() => LoadState(playerId));
    }

    /// <summary>Returns null unless a complete preview of the current version exists.</summary>
    public Texture? Read(string id)
    {
        byte[] pixels = [];
        if (_states.GetValueOrDefault(id) is { Version: CurrentVersion, ExistsOnDisk: true } && File.Exists(PictureOf(id)))
            Attempt(() => pixels = File.ReadAllBytes(PictureOf(id)));

        return pixels.Length == FileLength ? new Texture(Size, Size, pixels) { StartsAtBottom = true, HasMipmaps = true } : null;
    }

    public void Write(string id, Texture picture) => Attempt(() =>
    {
        WholeFile.Write(PictureOf(id), picture.Pixels, isPrecious: false);
        _states[id] = new ItemPreviewState { Version = CurrentVersion, ItemId = id, ExistsOnDisk = true };
        SaveState();
    });

    /// <summary>Saved immediately, because the game may be closed before the preview is rendered again.</summary>
    public void Forget(string id)
    {
        if (_states.GetValueOrDefault(id) is not { ExistsOnDisk: true } state)
            return;

        state.ExistsOnDisk = false;
        Attempt(SaveState);
    }

    private void LoadState(string playerId)
    {
        Directory.CreateDirectory(FileOf(""));
        bool isOwn = File.Exists(FileOf(OwnerFileName)) && File.ReadAllText(FileOf(OwnerFileName)) == playerId;
        if (isOwn && File.Exists(FileOf(StateFileName)))
        {
            _states = RecordSerializer.Deserialize<ItemPreviewServiceState>(File.ReadAllBytes(FileOf(StateFileName)))?.ItemStates ?? [];
            return;
        }

        SaveState();
        File.WriteAllText(FileOf(OwnerFileName), playerId);
    }

    private void SaveState()
    {
        var state = new ItemPreviewServiceState { ItemStates = _states };
        WholeFile.Write(FileOf(StateFileName), RecordSerializer.Serialize(state), isPrecious: false);
    }

    private string FileOf(string name) => System.IO.Path.Combine(_folder ?? "", name);

    /// <summary>Ids can come from downloaded tables, so they are escaped to prevent path traversal.</summary>
    private string PictureOf(string id) => FileOf($"{Uri.EscapeDataString(id)}.preview");

    private void Attempt(Action action)
    {
        if (_folder == null)
            return;

        try
        {
            action();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, this);
        }
    }
}
