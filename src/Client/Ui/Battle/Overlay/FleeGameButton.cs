using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Asks whether to leave the battle. It names its key, for a captured mouse cannot reach it.</summary>
public sealed class FleeGameButton : SignalButton<ConsiderFleeingSignal>
{
    public FleeGameButton() : base(icon: "exit")
    {
        (Width, Height, IconSize) = (64, 64, 30);
        SceneObject.AddChild(new Callout { Value = "Esc", IsFree = true, Bottom = -36 });
    }
}
