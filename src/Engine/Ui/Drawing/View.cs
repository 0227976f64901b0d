/*
 * Carries inherited drawing state down the tree by value, so a change made for one branch cannot
 * reach its siblings.
 */
namespace Brakmoor.Engine.Ui;

/// <summary>The transform, clipping and group settings that an element inherits from its parents.</summary>
internal readonly record struct View(Matrix3x2 ToScreen, Rect Clip, float Alpha, float Grey, bool BlocksPointer)
{
    public View In(SceneObject sceneObject)
    {
        if (sceneObject.Get<CanvasGroup>() is not { IsEnabled: true } group)
            return this;

        // Two nested groups with alpha .5 give .25, or .5 if the inner one ignores its parents;
        // transform and clip are inherited either way.
        return group.IgnoresParents
            ? this with { Alpha = group.Alpha, Grey = group.Grey, BlocksPointer = group.BlocksPointer }
            : this with
            {
                Alpha = Alpha * group.Alpha,
                Grey = Math.Max(Grey, group.Grey),
                BlocksPointer = BlocksPointer && group.BlocksPointer,
            };
    }
}
