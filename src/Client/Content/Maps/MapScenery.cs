using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A map's visuals. They are baked into a file once, and are in memory only while their scene is loaded.</summary>
public abstract class MapScenery
{
    /// <summary>The levels of detail.</summary>
    protected const int Near = 0, Far = 1;

    public abstract MapPlan Plan { get; }

    /// <summary>Returns new components each time.</summary>
    public abstract SceneLook Look { get; }

    private string BakeName => $"Scenery/{GetType().Name}";

    /// <summary>Creates the scenery from its file, which is baked first if there is none.</summary>
    public SceneObject Create() => new("Scenery") { Children = [Look.Create(), .. Show(BakeCache.Shared.GetUncached(BakeName, Bake))] };

    /// <summary>Bakes the file ahead of time. Returns false if it exists already.</summary>
    public bool Prepare() => BakeCache.Shared.Prepare(BakeName, Bake);

    /// <summary>Returns a builder that leaves out the parts that are too small for a level of detail.</summary>
    protected static MeshBuilder BuilderFor(int level) => new() { Smallest = level == Near ? 0.03f : 0.125f };

    protected abstract Baked Bake();

    protected abstract IEnumerable<SceneObject> Show(Baked baked);
}
