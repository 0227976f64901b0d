namespace Brakmoor.Engine.Animation;

/// <summary>
/// Plays one of several clips, its states, and changes between them as its parameters say. The first state is where it begins.
/// </summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, float> _parameters = [];
    private Clip? _state;
    private bool _hasEnded;
    private int _plays;

    public required Clip[] States { get; init; }

    /// <summary>Asked in their order once a frame; the first that holds is taken.</summary>
    public Transition[] Transitions { get; init; } = [];

    /// <summary>The parameter by which time is multiplied; with none it runs as it comes.</summary>
    public string? SpeedParameter { get; init; }

    /// <summary>Runs on when the game's time stands still.</summary>
    public bool UsesRealTime { get; set; }

    public Clip State => _state ?? States[0];

    /// <summary>Seconds into the state's clip.</summary>
    public float Time { get; private set; }

    public void Set(string parameter, float value) => _parameters[parameter] = value;

    public void Set(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    /// <summary>0 until it is set.</summary>
    public float Number(string parameter) => _parameters.GetValueOrDefault(parameter);

    public bool Is(string parameter) => Number(parameter) != 0;

    /// <summary>Goes to the start of a state, whatever the transitions say.</summary>
    public void Play(string state)
    {
        foreach (var clip in States)
        {
            if (clip.Name != state)
                continue;

            (_state, Time, _hasEnded) = (clip, 0, false);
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
        if (plays != _plays)   // a marker has begun another state
            return;

        Time = time;
        _hasEnded = !State.IsLooping && Time >= State.Length;
    }

    private bool Holds(Transition transition) =>
        transition.From == State.Name && (transition.Parameter == null ? _hasEnded : Is(transition.Parameter) == transition.Value);
}

/// <summary>A way from one state to another: when a parameter has a value, or without one when the state's clip has ended.</summary>
public sealed record Transition(string From, string To, string? Parameter = null, bool Value = true);
