using GameServerProtocol;

namespace QV.Gameplay.Weapons;

/// <summary>Handles a shot relayed by the room.</summary>
public sealed class ProjectileStatusChangedMessageHandler : MessageHandler<ProjectileStatusChanged>
{
    public override void MessageReceived(ProjectileStatusChanged message, MessageHeader header)
    {
        if (ContainerHolder.Container.ResolveOptional<ProjectileProcessor>() is not { } processor)
            EngineLog.Error("ProjectileProcessor is missing");
        else if (message.ProjectileStatus is { } status)
            processor.OnProjectileStatusChanged(status);
    }
}
