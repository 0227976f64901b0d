namespace QV.Gameplay.Vehicle;

/// <summary>The renderers of one part of a vehicle, without those of whatever is mounted on it later.</summary>
public sealed class RenderersContainer(IReadOnlyList<Renderer> renderers) : Component
{
    public IReadOnlyList<Renderer> Renderers => renderers;

    /// <summary>The last step of a part's template: lists all that it shows.</summary>
    public static SceneObject AddTo(SceneObject part)
    {
        part.AddComponent(new RenderersContainer(part.AllBelow<Renderer>(includeInactive: true)));
        return part;
    }
}
