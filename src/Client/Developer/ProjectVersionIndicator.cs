/*
 * Writes the version once, when it starts, and does not refresh it.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Developer;

/// <summary>Shows the game's version.</summary>
public sealed class ProjectVersionIndicator() : Text(TextStyles.Note)
{
    protected override void OnStart() => Value = $"ver:{Game.Version}";
}
