using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Platform;

namespace Brakmoor.Client.Content;

/// <summary>A map's visuals. They are baked into a file once, and are in memory only while their scene is loaded.</summary>
public abstract class MapScenery
{
    /// <summary>The levels of detail.</summary>
    protected const int Near = 0, Far = 1;

    private static bool _hasBaked;

    public abstract MapPlan Plan { get; }

    /// <summary>Returns new components each time.</summary>
    public abstract SceneLook Look { get; }

    private string BakeName => $"Scenery/{GetType().Name}";

    /// <summary>Creates the scenery from its file, which is baked first if there is none.</summary>
    public SceneObject Create()
    {
        var baked = BakeCache.Shared.GetUncached(BakeName, CollectAndBake);

        // The loading screen hides the pause, which the player would notice after a bake in the menu.
        if (Interlocked.Exchange(ref _hasBaked, false))
            Garbage.ReleaseToSystem();
        return new SceneObject("Scenery") { Children = [Look.Create(), .. Show(baked)] };
    }

    /// <summary>Bakes the file ahead of time. Does nothing if it exists already.</summary>
    public void Prepare()
    {
        if (BakeCache.Shared.Prepare(BakeName, CollectAndBake))
            Garbage.CollectInBackground();
    }

    /// <summary>Returns a builder that leaves out the parts that are too small for a level of detail.</summary>
    protected static MeshBuilder BuilderFor(int level) => new() { Smallest = level == Near ? 0.03f : 0.125f };

    /// <summary>Builds, lights and packs one kind of plant. Unpacked, each takes up to 150 MB, so the next reuses its memory.</summary>
    protected Mesh[] BakeFoliage(float squareSize, int levelCount, Func<int, MeshData> build, Occlusion shade, float reach = 60)
    {
        Garbage.CollectInBackground();
        var levels = BakeCache.InParallel(levelCount, build);
        foreach (var level in levels)
            shade.BakeSun(level, Look.Light.TowardsSun, reach);
        return [.. StaticBatchingVolume.Bake(squareSize, levels)];
    }

    protected abstract Baked Bake();

    protected abstract IEnumerable<SceneObject> Show(Baked baked);

    // A game that allocates as little as this one would not soon collect what earlier bakes have left.
    private Baked CollectAndBake()
    {
        Garbage.CollectInBackground();
        _hasBaked = true;
        return Bake();
    }
}
