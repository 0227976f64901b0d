namespace Brakmoor.Engine.Animation;

/// <summary>
/// A state machine of clips whose transitions depend on parameters. It starts in the first state.
/// </summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, float> _parameters = [];
    private Clip? _state;
    private bool _hasEnded;
    private int _plays;

    public required Clip[] States { get; init; }

    /// <summary>Checked in order once per frame; the first match is taken.</summary>
    public Transition[] Transitions { get; init; } = [];

    /// <summary>The parameter that scales playback speed; null for normal speed.</summary>
    public string? SpeedParameter { get; init; }

    /// <summary>Keeps playing while game time is paused.</summary>
    public bool UsesRealTime { get; set; }

    public Clip State => _state ?? States[0];

    /// <summary>Seconds into the state's clip.</summary>
    public float Time { get; private set; }

    public void Set(string parameter, float value) => _parameters[parameter] = value;

    public void Set(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    /// <summary>Returns a parameter's value, or 0 if it is not set.</summary>
    public float Number(string parameter) => _parameters.GetValueOrDefault(parameter);

    public bool Is(string parameter) => Number(parameter) != 0;

    /// <summary>Starts a state from its beginning, ignoring the transitions.</summary>
    public void Play(string state)
    {
        foreach (var clip in States)
        {
            if (clip.Name != state)
                continue;

            _state = clip;
            Time = 0;
            _hasEnded = false;
            _plays++;
            clip.Show(0);
            return;
        }
        throw new ArgumentException($"{this} has no state \"{state}\".", nameof(state));
    }

    protected override void OnEnabled() => Play(States[0].Name);

    protected override void OnUpdate()
    {
        foreach (var transition in Transitions)
        {
            if (!Holds(transition))
                continue;

            Play(transition.To);
            break;
        }
        if (_hasEnded)
            return;

        float speed = SpeedParameter == null ? 1 : MathX.Clamp(Number(SpeedParameter), 0, float.MaxValue);
        int plays = _plays;
        float time = State.Advance(Time, (UsesRealTime ? Clock.RealDelta : Clock.Delta) * speed);
        if (plays != _plays)   // a marker has started another state
            return;

        Time = time;
        _hasEnded = !State.IsLooping && Time >= State.Length;
    }

    private bool Holds(Transition transition) =>
        transition.From == State.Name && (transition.Parameter == null ? _hasEnded : Is(transition.Parameter) == transition.Value);
}

/// <summary>A transition between two states: taken when the parameter has the value or, without a parameter, when the clip ends.</summary>
public sealed record Transition(string From, string To, string? Parameter = null, bool Value = true);
