/*
 * Creates six hidden slots under a team heading and exposes them in display order, so the loading
 * panel can fill and reveal as many as it needs.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The players of one team on the loading panel.</summary>
public sealed class TeamLoadingPlayersWidget : Panel
{
    private const int TeamSize = 6;

    public TeamLoadingPlayersWidget(string titleKey, Colour colour)
    {
        // Must precede Children, which takes these same instances; changing a listed slot changes
        // the displayed one.
        LoadingPlayersWidgets = [.. Enumerable.Range(0, TeamSize).Select(_ => new LoadingPlayerWidget(colour) { IsActive = false })];
        Width = 600;
        Height = 576;
        Colour = Hue.OverHangar;
        Flow = Flow.Column;
        Padding = Space.Panel;
        Gap = Space.Inner;
        Children = [new Heading(titleKey) { Height = 64, Colour = colour }, .. LoadingPlayersWidgets];
    }

    public IReadOnlyList<LoadingPlayerWidget> LoadingPlayersWidgets { get; }
}
