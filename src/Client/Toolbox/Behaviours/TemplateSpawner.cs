namespace Brakmoor.Client.Toolbox;

/// <summary>Puts an instance of a template below its own object when it is created.</summary>
public sealed class TemplateSpawner(string templatePath) : Component
{
    protected override void OnCreated()
    {
        if (World.Resources.Create(templatePath) is { } instance)
            SceneObject.AddChild(instance);
    }
}
