using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Asks whether to leave the battle. Shows its key, because a captured mouse cannot click it.</summary>
public sealed class FleeGameButton : SignalButton<ConsiderFleeingSignal>
{
    public FleeGameButton() : base(icon: "exit")
    {
        Width = 64;
        Height = 64;
        IconSize = 30;
        SceneObject.AddChild(new Callout { Value = "Esc", IsFree = true, Bottom = -36 });
    }
}
