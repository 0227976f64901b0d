using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Platform;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The notes of a new version, below a picture of the moor.</summary>
[Window("UpdateInfoWindow")]
public sealed class UpdateInfoWindow : WindowBase<bool>
{
    private readonly Title _Title;
    private readonly Body _Description;

    [Template("Prefabs/UI/Windows/UpdateInfoWindow")]
    public UpdateInfoWindow() => Content =
    [
        new Panel
        {
            Width = 904, Flow = Flow.Column, Padding = Space.Panel, Gap = Space.Part,
            Children =
            [
                new Element { Height = 360, Clips = true, Children = [new Poster()] },
                new Note(LocalizationKeys.Version, Game.Version) { Colour = Hue.Fog },
                _Title = new Title { Lines = 2 },
                _Description = new Body(),
                new Button(LocalizationKeys.Ok) { Role = Role.Main, Height = 80, Clicked = CloseWindow },
            ],
        },
    ];

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } = [];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        string id = setupDataContainer.Get<SetupData>().LocalizationId;
        _Title.SetLocalized(LocalizationKeys.GetUpdateInfoTitle(id));
        _Description.SetLocalized(LocalizationKeys.GetUpdateInfoDescription(id));
    }

    protected override void OnUpdate()
    {
        if (IsEnterPressed)
            CloseWindow();
    }

    public readonly record struct SetupData(string LocalizationId);
}
