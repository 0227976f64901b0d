namespace QV.Gameplay.Vehicle;

/// <summary>The renderers of one part of a vehicle, without those of whatever is mounted on it later.</summary>
public sealed class RenderersContainer(IReadOnlyList<Renderer> renderers) : Component
{
    public IReadOnlyList<Renderer> Renderers => renderers;

    /// <summary>Call as the last step of a part's template to collect its renderers.</summary>
    public static SceneObject AddTo(SceneObject part)
    {
        part.AddComponent(new RenderersContainer(part.AllBelow<Renderer>(includeInactive: true)));
        return part;
    }
}
