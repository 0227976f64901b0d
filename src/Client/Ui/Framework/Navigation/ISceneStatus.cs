namespace Brakmoor.Client.Ui.Framework;

/// <summary>What the back button has to know of the scenes.</summary>
public interface ISceneStatus
{
    SceneType CurrentScene { get; }

    bool IsLoading { get; }

    /// <summary>The current scene is a battle.</summary>
    bool IsGameScene { get; }
}
