using System.Globalization;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Platform;
using Common.Core.Features.BackendLogging;

namespace UI.Common;

/// <summary>Says that the server needs another version of the game, and leads to the download page if there is one.</summary>
[Window("UpdateWindow")]
public sealed class UpdateWindow : WindowBase<bool>
{
    [Dependency] private readonly BackendEventProcessor _Backend = null!;

    private readonly Text _VersionText;
    private readonly Button _Button, _quitButton;

    [Template("Prefabs/UI/Windows/UpdateWindow")]
    public UpdateWindow()
    {
        var version = new Brakmoor.Client.Ui.Kit.Tag(Hue.Gorse, icon: "upgrade");
        _VersionText = version.Text;
        Content =
        [
            new Panel
            {
                Width = 640, Flow = Flow.Column, Padding = Space.Panel, Gap = Space.Part,
                Children =
                [
                    new Row { Gap = Space.Part, Children = [new Heading("Error/NewAppVersion/Title") { Grow = 1, Lines = 2 }, version] },
                    new Body("Error/NewAppVersion/Message"),
                    new Note("Error/NewAppVersion/Hint") { Lines = 0, Colour = Hue.Fog },
                    new Row
                    {
                        Gap = Space.Part, Padding = new Edges(0, Space.Part, 0, 0),
                        Children =
                        [
                            _quitButton = new Button("Loading/Quit") { Height = 80, Grow = 1, Clicked = CloseWindow },
                            _Button = new Button("SystemErrorWrongVersionUpdate")
                            {
                                Role = Role.Main, Height = 80, Grow = 1, Clicked = OpenMarketPage,
                            },
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>A guess, as the backend does not name its version: "1.23" becomes "1.24".</summary>
    public static string GetNextBuildVersion(string version)
    {
        string digits = version.Replace(".", "");
        return int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? (number + 1).ToString(GetFormat(digits), CultureInfo.InvariantCulture).Insert(1, ".")
            : version;
    }

    public static string GetFormat(string versionStr) => new('0', versionStr.Length);

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        _VersionText.Value = GetNextBuildVersion(Game.Version);
        _Button.IsActive = Application.IsWebAddress(_Backend.PlatformMarketUri);
        _quitButton.Role = _Button.IsActive ? Role.Plain : Role.Main;
    }

    public void OpenMarketPage() => World.Application.OpenAddress(_Backend.PlatformMarketUri);

    protected override void OnUpdate()
    {
        if (IsEnterPressed)
            (_Button.IsActive ? _Button : _quitButton).Click();
    }
}
