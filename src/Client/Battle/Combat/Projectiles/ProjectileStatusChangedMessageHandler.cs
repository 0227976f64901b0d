using GameServerProtocol;

namespace QV.Gameplay.Weapons;

/// <summary>Handles a shot relayed by the room.</summary>
public sealed class ProjectileStatusChangedMessageHandler : MessageHandler<ProjectileStatusChanged>
{
    public override void MessageReceived(ProjectileStatusChanged message, MessageHeader header)
    {
        // A client that is still loading has no processor, and misses nothing that the snapshots will not tell it.
        if (message.ProjectileStatus is { } status)
            ContainerHolder.Container.ResolveOptional<ProjectileProcessor>()?.OnProjectileStatusChanged(status);
    }
}
