using GameServerCommon.Signals;

namespace GameServerCommon.Services.Configuration;

/// <summary>Hands each part of the first scene configuration that arrives to the service that receives its type.</summary>
public sealed class SceneConfigsConfigurationService<T> : IService
    where T : class
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly Container _Container = null!;

    private bool _SettingsReceived;

    public void Initialize() { }

    public void ReceiveSettings(T settings)
    {
        if (_SettingsReceived)
            return;

        foreach (var part in typeof(T).GetProperties())
        {
            var receiverType = typeof(ISceneSettingsReceiver<>).MakeGenericType(part.PropertyType);
            if (_Container.Resolve(receiverType) is { } receiver)
                receiverType.GetProperty(nameof(ISceneSettingsReceiver<T>.SceneSettings))!.SetValue(receiver, part.GetValue(settings));
        }

        _SettingsReceived = true;
        _SignalBus.FireSignal(new SceneConfigsReceivedSignal());
    }
}
