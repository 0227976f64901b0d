namespace Brakmoor.Client.Content;

/// <summary>Thins out falling snow while its emitter is under a roof.</summary>
internal sealed class WeatherShelter(ParticleSystem snow, Footprint roof) : Component
{
    // A little still comes in through the doors and the hole in the roof.
    private const float ShelteredFraction = 0.08f;
    private const float BlendDistance = 3;

    private readonly float _fullRate = snow.Rate;

    protected override void OnUpdate()
    {
        float outdoors = MathX.SmoothStep(0, BlendDistance, roof.DistanceTo(Transform.Position.X, Transform.Position.Z));
        snow.Rate = _fullRate * float.Lerp(ShelteredFraction, 1, outdoors);
    }
}
