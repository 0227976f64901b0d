using Brakmoor.Client.Render;

namespace Brakmoor.Client.Toolbox;

/// <summary>Writes the light of the item previews to the material of the renderer on its object.</summary>
public sealed class SHApplyTest : Component
{
    public void OnApply() => LightProbeUtility.SetSHCoefficients(ItemPreviewConfig.Instance.GetSH()[0], SceneObject.Require<Renderer>().OwnMaterial);
}
