/*
 * Reacts to each capture signal by comparing the point's owner with the allied team, and announces
 * a gain or a loss. One banner is reused, so a later capture replaces the one on show.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Shows a banner and plays a sound when a control point changes hands.</summary>
public sealed class CaptureAnnouncerWidget : BattleWidget
{
    private const float StayTime = 2.5f;

    [Dependency] private readonly CheckpointsService _CheckpointsService = null!;
    [Dependency] private readonly CheckpointsSettings _CheckpointsSettings = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Banner _banner = new();

    public CaptureAnnouncerWidget()
    {
        Height = 64;
        Flow = Flow.Row;
        Children = [_banner];
    }

    protected override void Connect() => this.Listen<CheckpointCaptureScoredSignal>(OnCaptured);

    private void OnCaptured(CheckpointCaptureScoredSignal capture)
    {
        // Reads the owner from the service, not the signal, so the service must already hold the
        // new owner. Any other owner counts as a loss.
        bool isOurs = _CheckpointsService.GetCheckpointInfo(capture.CheckpintId).OwnerTeam == _GameQueryService.AlliedTeamId;
        var (key, colour, sound) = isOurs
            ? ("Game/UI/Point/Taken", Hue.Ally, "PointTaken")
            : ("Game/UI/Point/Lost", Hue.Enemy, "PointLost");
        _banner.Show("flag", colour, StayTime, key, _CheckpointsSettings.Datas[capture.CheckpintId].Name);
        // Not tied to the banner: it is requested even when a hidden HUD keeps the banner from
        // playing.
        _AudioService.PlaySound2D(sound);
    }
}
