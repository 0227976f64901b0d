using Brakmoor.Client.Render.Cameras;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Picks the local player's target from the camera: the enemy under the crosshair, or else a nearby one close to it.</summary>
public sealed class PlayerFocusProcessor : FocusProcessor
{
    /// <summary>How many degrees to either side of the view a target may be.</summary>
    private const float HorViewRange = 10;

    private const float MinDistance = 1, MaxDistance = 300;
    private const float StickyFactor = 0.3f;
    private const float HorAngleWeightCof = 1;
    private const float DistWeightCof = 1;

    /// <summary>Outweighs all other factors: a mouse is precise, so pointing at a visible enemy always selects it.</summary>
    private const float PointedAtFactor = 3;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameCameraBehaviour _GameCamera = null!;

    private float _FocusedTargetSize;
    private IFocusable? _LastFocusedTarget;

    public override IFocusable? RefreshFocusTarget(List<IFocusable> focusedObjects)
    {
        Sighting? best = null;
        foreach (var candidate in focusedObjects)
        {
            if (Evaluate(candidate) is { } sighting && (best is not { } leader || sighting.Score > leader.Score))
                best = sighting;
        }

        if (best is { } chosen)
            Select(chosen);
        else
            ResetFocus();

        if (FocusTarget != _LastFocusedTarget)
        {
            _LastFocusedTarget = FocusTarget;
            AnnounceTarget();
            _SignalBus.FireSignal(new FocusTargetChanged(FocusTarget));
        }
        return FocusTarget;
    }

    /// <summary>Returns null if the candidate cannot be locked on to from this view.</summary>
    private Sighting? Evaluate(IFocusable candidate)
    {
        if (candidate == Owner || candidate.IsInvisible)
            return null;

        var position = candidate.FocusPosition;
        var pivot = Owner.FocusPivot.Position;
        var heading = _GameCamera.Transform.Forward.Flat().Normalized();
        var way = position - (_GameCamera.Transform.Position with { Y = pivot.Y });
        float distance = way.Length();
        if (distance is < MinDistance or > MaxDistance || Vector3.Dot(position - pivot, heading) < 0)
            return null;

        float horAngle = Vector3.SignedAngle(way.Flat(), heading, Vector3.UnitY);
        float aside = MathF.Abs(horAngle);
        if (aside > HorViewRange || !FocusController.CheckWeaponsCanBeDirected(candidate, out float vertAngle))
            return null;

        float size = MathF.Max(FocusController.FocusItemDiameter / distance, FocusController.MinFocusSize);
        bool isPointedAt = aside < MathF.Atan(size / 2) * MathX.Rad2Deg;
        float score = DistWeightCof * MathX.Clamp01(1 - distance / MaxDistance)
            + HorAngleWeightCof * (1 - aside / HorViewRange)
            + (candidate == FocusTarget ? StickyFactor : 0)
            + (isPointedAt && FindVisiblePoint(candidate, isPointedAt, out _) ? PointedAtFactor : 0);
        return new Sighting(candidate, score, size, horAngle, vertAngle, isPointedAt);
    }

    private void Select(Sighting sighting)
    {
        FocusOn(sighting.Target);
        _FocusedTargetSize = sighting.Size;
        AimIsValid = sighting.IsPointedAt;
        FocusTargetVisible = FindVisiblePoint(sighting.Target, sighting.IsPointedAt, out var aimPoint);
        FocusTargetVisiblePoint = aimPoint;
        WeaponsCanBeDirected = true;
        FocusTargetSignedHorAngle = sighting.HorAngle;
        FocusTargetVertAngle = sighting.VertAngle;
        AnnounceTarget();
    }

    /// <summary>Tries the point that the view passes closest to and, for a target that is pointed at, its tower and corners.</summary>
    private bool FindVisiblePoint(IFocusable target, bool isPointedAt, out Vector3 aimPoint)
    {
        aimPoint = target.AimRail?.Raycast(_GameCamera.Transform.Position, _GameCamera.LookDirection) ?? target.FocusPosition;
        if (FocusController.CanSee(aimPoint))
            return true;

        if (!isPointedAt || target.AimTransforms is not { } others)
            return false;

        for (int index = 0; index < others.Count; index++)
        {
            if (!FocusController.CanSee(others[index].Position))
                continue;

            aimPoint = others[index].Position;
            return true;
        }
        return false;
    }

    private void AnnounceTarget() =>
        _SignalBus.FireSignal(new FocusTargetUpdated(FocusTarget, _FocusedTargetSize, FocusTargetDist, FocusTargetVisible, AimIsValid));

    private readonly record struct Sighting(IFocusable Target, float Score, float Size, float HorAngle, float VertAngle, bool IsPointedAt);
}
