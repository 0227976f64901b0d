using Brakmoor.Client.Render.Cameras;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Picks a bot's target every two seconds, preferring one that is near, visible, ahead and already targeted.</summary>
public sealed class BotFocusProcessor : FocusProcessor
{
    private const float DistanceFactorCof = 1;
    private const float VisibilityFactorCof = 1;
    private const float StickyFactorCof = 0.2f;
    private const float SightFactorCof = 0.5f;

    /// <summary>Enemies that score less are ignored.</summary>
    private const float AgressionValueCap = 1.3f;

    private const float UpdateTime = 2;

    private float _UpdateTimer;

    public override IFocusable? RefreshFocusTarget(List<IFocusable> focusedObjects)
    {
        var target = FocusTarget;
        if (_UpdateTimer < UpdateTime)
            _UpdateTimer += FocusController.World.Clock.Delta;
        else
        {
            target = Choose(focusedObjects, target);
            _UpdateTimer = 0;
        }

        if (target != null && focusedObjects.Contains(target) && !target.IsInvisible)
            Measure(target);
        else
            ResetFocus();
        return FocusTarget;
    }

    private IFocusable? Choose(List<IFocusable> candidates, IFocusable? last)
    {
        IFocusable? best = null;
        float bestScore = 0;
        foreach (var candidate in candidates)
        {
            if (candidate.IsInvisible)
                continue;

            Measure(candidate);
            float score = DistanceFactorCof * MathX.Clamp01(1 - FocusTargetDist / FocusController.ReachableDistanse)
                + (FocusTargetReachable && FocusTargetVisible && WeaponsCanBeDirected ? VisibilityFactorCof : 0)
                + (candidate == last ? StickyFactorCof : 0)
                + SightFactorCof * (1 - MathF.Abs(FocusTargetSignedHorAngle) / 180);
            if (score >= AgressionValueCap && score > bestScore)
            {
                best = candidate;
                bestScore = score;
            }
        }
        return best;
    }

    private void Measure(IFocusable target)
    {
        var position = target.FocusPosition;
        FocusOn(target);
        FocusTargetVisiblePoint = position;
        FocusTargetVisible = FocusController.CanSee(position);
        FocusTargetSignedHorAngle = Vector3.SignedAngle(position - Owner.CenterPosition, Owner.FocusPivot.Forward, Vector3.UnitY);
        WeaponsCanBeDirected = FocusController.CheckWeaponsCanBeDirected(target, out float vertAngle);
        FocusTargetVertAngle = vertAngle;
        AimIsValid = true;
    }
}
