namespace Brakmoor.Client.Toolbox;

/// <summary>A base for components that react to clicks on the button of their object.</summary>
public abstract class CustomButtonBase : Component
{
    protected override void OnStart() => SceneObject.Require<Pressable>().Clicked += OnClicked;

    protected abstract void OnClicked();
}
