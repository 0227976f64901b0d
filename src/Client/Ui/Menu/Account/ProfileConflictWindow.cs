/*
 * Asks which of two conflicting profiles to keep. The constructor lays out two summaries in a
 * grid, with no data in them yet. Setup then fills both from one ProfilesConflictData and gives
 * each a callback that closes the window with its own result. The same comparison of levels
 * decides the highlight and the order.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Login;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Lets the player choose between two profiles. The one with the higher level is recommended, and placed on the right.</summary>
[Window("ProfileConflictWindow")]
public sealed class ProfileConflictWindow : WindowBase<ProfileConflictWindow.ProfileConflictWindowResult>
{
    private readonly ProfileSummaryWidget _LocalSummary, _RemoteSummary;

    [Template("Prefabs/UI/Windows/ProfileConflictWindow")]
    public ProfileConflictWindow() => Content =
    [
        new Panel
        {
            Width = 1120, Flow = Flow.Column, Padding = Space.Panel, Gap = Space.Part,
            Children =
            [
                new Heading("Login/ProfilesConflict/Title"),
                new Body("Login/ProfilesConflict/Hint") { Colour = Hue.Fog },
                new Element
                {
                    Flow = Flow.Grid(2), Gap = Space.Panel, Padding = new Edges(0, Space.Part, 0, 0),
                    Children =
                    [
                        _LocalSummary = new ProfileSummaryWidget("Login/ProfilesConflict/Local", "Login/ProfilesConflict/Decline"),
                        _RemoteSummary = new ProfileSummaryWidget("Login/ProfilesConflict/Remote", "Login/ProfilesConflict/Accept"),
                    ],
                },
            ],
        },
    ];

    /// <summary>
    /// The result names the profile that was kept, so Local goes with the button labelled by the
    /// Decline key and Remote with the Accept one.
    /// </summary>
    public enum ProfileConflictWindowResult
    {
        Local = 0,
        Remote = 1,
    }

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var (local, remote) = setupDataContainer.Get<ProfilesConflictData>();
        // A tie goes to the local profile: levels 7 and 7 recommend local, 6 and 7 recommend
        // remote.
        bool isLocalRecommended = local.Level >= remote.Level;
        _LocalSummary.Setup(local, () => CloseWith(ProfileConflictWindowResult.Local), isLocalRecommended);
        // Takes the negated flag, so exactly one summary is highlighted.
        _RemoteSummary.Setup(remote, () => CloseWith(ProfileConflictWindowResult.Remote), !isLocalRecommended);
        (isLocalRecommended ? _LocalSummary : _RemoteSummary).SceneObject.Index = int.MaxValue;
    }
}
