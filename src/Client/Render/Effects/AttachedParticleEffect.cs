namespace Brakmoor.Client.Render.Effects;

/// <summary>Particles that are a child of their target while they play.</summary>
public class AttachedParticleEffect : ParticleEffect
{
    public Transform? Target { get; private set; }

    /// <param name="resetPosAndRot">Puts it exactly on the target; otherwise it stays where it is in the world.</param>
    public void SetTarget(Transform target, bool resetPosAndRot)
    {
        Target = target;
        target.SceneObject.AddChild(SceneObject, keepWorldPlace: true);
        if (resetPosAndRot)
        {
            Transform.LocalPosition = Vector3.Zero;
            Transform.LocalRotation = Quaternion.Identity;
        }
    }

    protected override void OnParticleEffectComplete()
    {
        Target = null;
        ReturnToHost();
    }
}
