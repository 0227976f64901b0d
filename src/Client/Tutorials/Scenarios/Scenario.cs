using Brakmoor.Engine.Animation;

namespace Brakmoor.Client.Tutorials;

/// <summary>A filmed sequence: the timeline on its object.</summary>
public class Scenario : Component
{
    private Timeline? _timeline;

    public bool IsPlaying => _timeline is { IsPlaying: true };

    public virtual void Initialize()
    {
        if (_timeline != null)
            return;

        this.Inject();
        _timeline = SceneObject.Require<Timeline>();
    }

    public virtual void Play() => _timeline!.Play();

    /// <summary>Jumps to the end. What is active there is switched on; markers are not called.</summary>
    public virtual void Skip() => _timeline!.Time = _timeline.Clip.Length;
}

/// <summary>A scenario of a tutorial, with dialogs.</summary>
public sealed class TutorialScenario : Scenario
{
    [Dependency] private readonly DialogManager _DialogManager = null!;

    /// <summary>Its position in the tutorial, from 1.</summary>
    public int ScenarioNumber { get; private set; }

    public void Initialize(int number)
    {
        Initialize();
        ScenarioNumber = number;
    }

    public void ShowDialog(int dialog) => _DialogManager.StartDialog($"scenario_{ScenarioNumber}_dialog_{dialog}");
}
