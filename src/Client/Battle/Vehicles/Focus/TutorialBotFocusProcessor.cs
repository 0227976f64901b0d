using Brakmoor.Client.Render.Cameras;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Keeps the target set by a tutorial script, visible or not.</summary>
public sealed class TutorialBotFocusProcessor : FocusProcessor
{
    public void SetTarget(IFocusable? target) => FocusTarget = target;

    public override IFocusable? RefreshFocusTarget(List<IFocusable> focusedObjects)
    {
        if (FocusTarget is { } target && focusedObjects.Contains(target))
        {
            FocusOn(target);
            FocusTargetVisible = true;
            return target;
        }

        FocusTargetReachable = FocusTargetVisible = false;
        FocusTargetDist = float.MaxValue;
        return FocusTarget = null;
    }
}
