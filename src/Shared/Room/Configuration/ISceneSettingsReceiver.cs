namespace GameServerCommon.Services.Configuration;

/// <summary>A room service that needs one part of the scene's configuration.</summary>
public interface ISceneSettingsReceiver<in T>
    where T : class
{
    T? SceneSettings { set; }
}
