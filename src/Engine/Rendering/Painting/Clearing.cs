using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// The tube from a lens to its <see cref="Camera.Subject"/>, in which scenery is not drawn, and the surroundings of the lens,
/// in which materials with a <see cref="MaterialProperty.NearFade"/> are not drawn; see clearing.glsl.
/// </summary>
internal static class Clearing
{
    /// <summary>Half the width of a small vehicle. With more, a wall that it drives along would get a hole.</summary>
    private const float SubjectRadius = 1.5f;

    /// <summary>At the lens. With more, a wall beside the lens would get a hole.</summary>
    private const float EyeRadius = 0.55f;

    private const float Margin = 1.2f;

    /// <summary>Whether part of a mesh may have to be left out. All other meshes keep a shader without discard.</summary>
    public static bool Touches(in DrawItem item, in CameraView view)
    {
        bool fades = item.Renderer.Material.Has(MaterialProperty.NearFade);
        bool canBeCleared = item.Group switch
        {
            DrawGroup.NearScenery or DrawGroup.FarScenery => fades || item.Renderer.Shadow == Shadow.Still,
            DrawGroup.NearGround => fades,
            _ => false,
        };
        if (!canBeCleared || view.Camera.Subject is not { } subject)
            return false;

        var middle = (view.Eye + subject) / 2;
        return Vector3.Distance(middle, item.Renderer.Bounds.ClosestPoint(middle)) < Vector3.Distance(middle, subject) + Margin;
    }

    public static void GiveTo(ShaderProgram program, in CameraView view)
    {
        program.Set("subject", view.Camera.Subject ?? view.Eye);
        program.Set("clearingRadii", new Vector2(EyeRadius, SubjectRadius));
    }
}
