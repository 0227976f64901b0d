using System.Diagnostics.CodeAnalysis;

namespace Brakmoor.Engine.Scenes;

/// <summary>Gone means absent: what is destroyed counts as none.</summary>
public static class Life
{
    /// <summary>The one test for "is it there?": false for null and for everything destroyed, also behind an interface.</summary>
    public static bool IsAlive([NotNullWhen(true)] this object? thing) => thing switch
    {
        null => false,
        Component component => !component.IsDestroyed,
        SceneObject sceneObject => !sceneObject.IsDestroyed,
        Transform transform => !transform.SceneObject.IsDestroyed,
        _ => true,
    };

    /// <summary>The thing itself while it is there, for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? IfAlive<T>(this T? thing) where T : class => thing.IsAlive() ? thing : null;
}

/// <summary>What can be destroyed at the end of a frame.</summary>
internal interface IMortal
{
    void DestroyNow();
}
