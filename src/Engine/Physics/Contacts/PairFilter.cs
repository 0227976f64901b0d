using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Brakmoor.Engine.Physics;

/// <summary>Keeps triggers, and layers that pass through each other, away from the solver.</summary>
internal sealed class PairFilter(LayerMatrix layers) : IBroadPhaseFilter
{
    public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB)
    {
        Collider first = Collider.Of((RigidBodyShape)proxyA), second = Collider.Of((RigidBodyShape)proxyB);
        return !first.IsTrigger && !second.IsTrigger && layers.Collides(first.Layer, second.Layer);
    }
}
