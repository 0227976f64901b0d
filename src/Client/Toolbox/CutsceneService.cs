using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.Toolbox;

/// <summary>Holds the scenario that is playing, for cutscenes outside a tutorial.</summary>
public sealed class CutsceneService
{
    public Scenario? CurrentScenario { get; set; }
}
