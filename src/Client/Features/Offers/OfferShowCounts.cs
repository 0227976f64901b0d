/*
 * Keeps a show count for each offer id in memory and writes the whole table after each increment.
 * The file is read once, in the constructor; from then on memory decides, so a failed write is
 * only logged and the new count still holds for this run.
 */
namespace Common.Core.Features.Offers;

/// <summary>Counts how often each offer's window was shown on this installation, in the file "Temp/offers.data".</summary>
internal sealed class OfferShowCounts
{
    private const string _StateSavedDataFolderName = "Temp", _StateSavedDataFileName = "offers.data";

    private readonly string? _path;
    private readonly Dictionary<string, OfferLocalState> _states;

    /// <param name="dataFolder">Null keeps the counts in memory only.</param>
    public OfferShowCounts(string? dataFolder)
    {
        _path = dataFolder == null ? null : System.IO.Path.Combine(dataFolder, _StateSavedDataFolderName, _StateSavedDataFileName);
        _states = Read()?.States ?? [];
    }

    public int CountOf(string offerId) => _states.GetValueOrDefault(offerId)?.ShowCount ?? 0;

    public void Increment(string offerId)
    {
        // CountOf gives 0 for an unknown id, so the first call stores 1.
        _states[offerId] = new OfferLocalState { ShowCount = CountOf(offerId) + 1 };
        try
        {
            if (_path != null)
                WholeFile.Write(_path, RecordSerializer.Serialize(new OffersLocalState { States = _states }), isPrecious: false);
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Error($"{_StateSavedDataFileName} cannot be written: {exception.Message}");
        }
    }

    private OffersLocalState? Read()
    {
        // File.Exists is false for a null path, so memory-only mode ends here too.
        if (!File.Exists(_path))
            return null;

        try
        {
            return RecordSerializer.Deserialize<OffersLocalState>(File.ReadAllBytes(_path));
        }
        catch (Exception exception)
        {
            // Any failure to read or decode ends here, and the counts start empty instead of the
            // constructor throwing.
            WholeFile.SetAside(_path, exception);
            return null;
        }
    }
}
