using Brakmoor.Client.Render.Cameras;

namespace Brakmoor.Client.App;

/// <summary>Switches the battle camera's bloom off, without changing the graphics level.</summary>
public sealed class DisablePostProcessingTask : AutoCompletedTask
{
    protected override void AutoCompletedRun() =>
        ContainerHolder.Container.Require<GameCameraBehaviour>().PostProcessController.QVBloom.Intensity = 0;
}
