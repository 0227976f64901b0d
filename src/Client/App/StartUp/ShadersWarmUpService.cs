/*
 * Warms up the shader variant collections of one resource folder, either spread over frames by a
 * routine or all in one call. Both ways drain the same queue, so a forced call handles just what
 * the routine has left. The WarmUpShaders task passes its flag on to the service, which lets a
 * start-up list begin the work early and finish it later.
 */
using System.Collections;

namespace Brakmoor.Client.App;

/// <summary>Prepares shaders while the game starts: one collection in every second frame, so that the bar keeps moving.</summary>
public sealed class ShadersWarmUpService
{
    public const string Folder = "Rendering/ShaderVariantsCollections";

    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly EngineEventProvider _EventProvider = null!;

    private Routine? _routine;

    /// <summary>
    /// The count is needed beside the handle: with an empty queue nothing is in progress, even if
    /// the handle is still set.
    /// </summary>
    public bool WarmUpInProgress => _routine != null && Waiting.Count > 0;

    /// <summary>
    /// Loaded on first use and then kept, so a drained queue is not filled again and later calls
    /// find nothing to do.
    /// </summary>
    private Queue<ShaderVariantCollection> Waiting =>
        field ??= new(_ResourceLoaderService.LoadAllResources<ShaderVariantCollection>(Folder));

    /// <param name="force">Prepares all remaining collections synchronously.</param>
    public void WarmUpShaders(bool force)
    {
        if (!force)
        {
            if (!WarmUpInProgress)
                _EventProvider.StartRoutineSafe(WarmUpOverFrames(), ref _routine);
            return;
        }

        _EventProvider.StopRoutineSafe(ref _routine);
        EngineLog.Info($"forced warmUp {Waiting.Count} collections started");
        while (Waiting.Count > 0)
            WarmUpNextCollectionFromQueue();
    }

    private IEnumerator WarmUpOverFrames()
    {
        EngineLog.Info($"warmUp of {Waiting.Count} collections started");
        while (Waiting.Count > 0)
        {
            // With three collections, the work falls on the first, third and fifth resumption; the
            // others leave a frame free.
            yield return null;
            WarmUpNextCollectionFromQueue();
            yield return null;
        }
    }

    private void WarmUpNextCollectionFromQueue()
    {
        if (Waiting.TryDequeue(out var collection))
            collection.WarmUp(_EventProvider.World);
    }
}

/// <summary>Starts the warm-up of the shaders or, with force, finishes it.</summary>
public sealed class WarmUpShaders(bool force) : AutoCompletedTask
{
    [Dependency] private readonly ShadersWarmUpService _ShadersWarmUpService = null!;

    protected override void AutoCompletedRun() => _ShadersWarmUpService.WarmUpShaders(force);
}
