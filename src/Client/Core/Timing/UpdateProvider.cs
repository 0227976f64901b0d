namespace Brakmoor.Client.Core;

/// <summary>Tells of every frame, for those who need no other callback.</summary>
public sealed class UpdateProvider : CallbackRelay, IUpdateProvider
{
    public new event Action OnUpdate = delegate { };

    private protected override void RelayUpdate() => OnUpdate();
}
