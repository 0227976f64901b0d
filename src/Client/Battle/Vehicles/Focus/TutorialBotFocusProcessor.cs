namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Holds the target that a tutorial's script names, in sight or not.</summary>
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
