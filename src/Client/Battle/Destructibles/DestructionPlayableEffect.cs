using Brakmoor.Client.Render.Effects;

namespace Brakmoor.Client.Battle.Destructibles;

/// <summary>Plays a pooled effect at its own position.</summary>
public sealed class DestructionPlayableEffect : DestructionPlayable
{
    public required string Effect { get; init; }

    public override void Play(DestructionData data)
    {
        if (VisualEffect.GetEffect<VisualEffect>(Effect) is not { } effect)
            return;

        effect.Transform.SetPositionAndRotation(Transform.Position, Transform.Rotation);
        effect.Play();
    }
}
