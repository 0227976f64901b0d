namespace Brakmoor.Client.Render.Cameras;

/// <summary>One step in placing the battle camera. The steps run in the order of the components on its object.</summary>
public abstract class LegacyCameraProcess : Component
{
    public DefaultCameraData DefaultData
    {
        get => field ?? throw new InvalidOperationException($"{this} belongs to no battle camera.");
        private set;
    }

    public void SetDefaultData(DefaultCameraData defaultData) => DefaultData = defaultData;

    /// <summary>Called once, after all processes have received their default data.</summary>
    public virtual void InitializeData(GameCameraData data) { }

    /// <summary>Called every frame while the camera has a target.</summary>
    public abstract void UpdateData(GameCameraData data);

    /// <summary>This frame's step from a value towards its goal.</summary>
    protected float Approach(float value, float goal, float damping) => MathX.Lerp(value, goal, Clock.Delta * damping);
}
