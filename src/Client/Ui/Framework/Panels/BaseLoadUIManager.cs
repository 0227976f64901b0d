namespace Brakmoor.Client.Ui.Framework;

/// <summary>Registers the panel manager on its object, for a scene that brings its own.</summary>
public sealed class BaseLoadUIManager : Component
{
    protected override void OnCreated() => ContainerHolder.Container.RegisterAndLoadService(SceneObject.Require<UIManager>());
}
