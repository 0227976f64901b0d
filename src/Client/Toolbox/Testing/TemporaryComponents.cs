using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Animation;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Toolbox;

/// <summary>Caps the frame rate at 30.</summary>
public sealed class LimitFPS_TEMP : Component
{
    protected override void OnCreated() => World.Application.TargetFrameRate = 30;
}

/// <summary>Plays a timeline when the player's vehicle enters the trigger on its object.</summary>
public sealed class TEMP_PlayDirectorOnTrigger(Timeline director) : Component, ITriggerListener
{
    public Timeline Director => director;

    public void OnTriggerEnter(Collider other)
    {
        if (other.Body?.SceneObject.GetBelow<VehicleController>() is not { IsLocalPlayerVehicle: true })
            return;

        Director.Play();
        EngineLog.Info("Director.Play()");
    }
}

/// <summary>Binds the button on its object to a method that is empty until a developer needs it.</summary>
public sealed class TEMP_RotateVehicle : Component
{
    protected override void OnStart() => SceneObject.Require<Pressable>().Clicked += RotateVehicle;

    private void RotateVehicle() { }
}

/// <summary>Lets a toggle switch the driving assist of the active stick.</summary>
public sealed class TEMP_AssistToggle(Toggle assistToggle) : Component
{
    protected override void OnCreated() => assistToggle.Changed +=
        isOn => ContainerHolder.Container.Resolve<GameInput>()?.ActiveMovementJoystick?.Processor.EnableAssist = isOn;

    protected override void OnDestroyed() => assistToggle.Changed = null;
}

/// <summary>Calls a method three seconds after its start. The method is empty until a developer needs it.</summary>
public sealed class DummyTester : Component
{
    protected override void OnStart() => CallLater(3, RunTest);

    private void RunTest() { }
}
