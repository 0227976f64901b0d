namespace Brakmoor.Client.Content;

/// <summary>While the camera is above the flight deck, draws the hangar after that deck, which hides nearly all of it.</summary>
internal sealed class LowerFloor(MeshRenderer[] renderers) : Component
{
    /// <summary>Enough to count as far at medium quality.</summary>
    public const float Bias = 12;

    protected override void OnLateUpdate()
    {
        float bias = World.Stage.MainCamera?.Transform.Position.Y > 0 ? Bias : 0;
        foreach (var renderer in renderers)
            renderer.DistanceBias = bias;
    }
}
