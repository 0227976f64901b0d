namespace Brakmoor.Client.Core;

/// <summary>Raises an event every frame, for code that needs no other callback.</summary>
public sealed class UpdateProvider : CallbackRelay, IUpdateProvider
{
    public new event Action OnUpdate = delegate { };

    private protected override void RelayUpdate() => OnUpdate();
}
