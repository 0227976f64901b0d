using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>The tube from a lens to its <see cref="Camera.Subject"/>, in which scenery is not drawn; see clearing.glsl.</summary>
internal static class Clearing
{
    private const float LensRadius = 1.2f, SubjectRadius = 2.4f;

    /// <summary>Whether a mesh may overlap the tube. All other meshes keep a shader without discard.</summary>
    public static bool Touches(in DrawItem item, in CameraView view)
    {
        bool isScenery = item is { Group: DrawGroup.NearScenery or DrawGroup.FarScenery, Renderer.Shadow: Shadow.Still };
        if (!isScenery || view.Camera.Subject is not { } subject)
            return false;

        var middle = (view.Eye + subject) / 2;
        return Vector3.Distance(middle, item.Renderer.Bounds.ClosestPoint(middle)) < Vector3.Distance(middle, subject) + LensRadius;
    }

    public static void GiveTo(ShaderProgram program, in CameraView view)
    {
        program.Set("subject", view.Camera.Subject ?? view.Eye);
        program.Set("clearingRadii", new Vector2(LensRadius, SubjectRadius));
    }
}
