namespace Brakmoor.Client.Render.Effects;

/// <summary>Gives the trail on its object a sorting order of its own, so that trails that cross do not flicker.</summary>
public sealed class TrailRandomOrder : Component
{
    public int MinOrder { get; init; }
    public int MaxOrder { get; init; }

    protected override void OnCreated() =>
        SceneObject.Require<TrailRenderer>().SortingOrder = World.Stage.Random.Range(MinOrder, MaxOrder + 1);
}
