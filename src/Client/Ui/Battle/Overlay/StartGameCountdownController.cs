using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogicClient.Extensions;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Counts the seconds down to the start of the battle, the last ones aloud.</summary>
public sealed class StartGameCountdownController : BattleWidget
{
    private const int ShortestMs = 1000, HeardSeconds = 3;

    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly TimerController _timer;
    private int _lastSecond;

    public StartGameCountdownController()
    {
        var seconds = new Title { Colour = Hue.Gorse, Width = 72, Align = .5f };
        Top = 188;
        Height = 88;
        Components = [_timer = new TimerController(seconds)];
        Children =
        [
            new Plate(Hue.Slate)
            {
                Flow = Flow.Row, Gap = Space.Inner, Padding = (24, 0), CatchesPointer = false, Components = [new MarkerObstacle()],
                Children = [new Label("Game/UI/BattleStartsIn"), seconds],
            },
        ];
    }

    protected override void Connect()
    {
        IsActive = false;
        this.Listen<GameStartTimeUpdatedSignal>(OnStartTimeUpdated);
        this.Listen<GameStartedSignal>(OnGameStarted);
    }

    protected override void OnUpdate()
    {
        if (_timer.ElapsedFlooredTime == _lastSecond)
            return;

        _lastSecond = _timer.ElapsedFlooredTime;
        if (_lastSecond <= HeardSeconds)
            _AudioService.PlaySound2D("CountdownTick");
    }

    private void OnStartTimeUpdated(GameStartTimeUpdatedSignal signal)
    {
        // Every full snapshot repeats the start time; restarting each time would break the rhythm.
        if (IsActive)
            return;

        int left = -PhotonExtensions.GetLag(signal.Timestamp);
        if (left < ShortestMs)
            return;

        IsActive = true;
        _timer.StartDescendingTimer(left / 1000, () => IsActive = false);
    }

    private void OnGameStarted(GameStartedSignal signal)
    {
        _AudioService.PlaySound2D("BattleStart");
        SceneObject.Destroy();
    }
}
