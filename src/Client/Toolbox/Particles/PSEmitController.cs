/*
 * Looks up the particle systems below its object on creation, and Emit goes through that list;
 * before then it is empty and Emit does nothing.
 */
namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Starts or stops all particle systems below it.</summary>
public sealed class PSEmitController : Component
{
    private List<ParticleSystem> _Effects = [];

    public void Emit(bool active)
    {
        foreach (var effect in _Effects)
        {
            if (active)
                effect.Play();
            else
                effect.Stop();
        }
    }

    protected override void OnCreated() => _Effects = SceneObject.AllBelow<ParticleSystem>();
}
