/*
 * Shows one profile as a card. The constructor builds the fixed layout and keeps the parts that
 * change in fields; Setup writes a profile's values into those parts and styles the card as
 * recommended or plain. The owner calls Setup after construction, since until then the amounts are
 * unset and the button has no handler.
 */
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Login;
using Tag = Brakmoor.Client.Ui.Kit.Tag;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One profile of a conflict: its level, vehicles, rating and currencies, and the button that chooses it.</summary>
public sealed class ProfileSummaryWidget : Plate
{
    private readonly Label _TitleGraphic;
    private readonly LevelPlate _LevelCount;
    private readonly Tag _HighestLevelContainer = new(Hue.Gorse, "Login/ProfilesConflict/Recommended", "star");
    private readonly Amount _VehicleCount = new(), _CurrentRating = new(), _SoftCount = new(), _HardCount = new();
    /// <summary>
    /// Stands in the same row as the rating amount; Setup makes one of the two active.
    /// </summary>
    private readonly Note _EmptyRatingText = new("Login/ProfilesConflict/NoRating") { Colour = Hue.Fog };
    private readonly Button _Button;

    public ProfileSummaryWidget(string titleKey, string buttonKey) : base(Hue.Iron)
    {
        Flow = Flow.Column;
        Padding = 24;
        Gap = Space.Inner;
        Children =
        [
            new Row
            {
                Height = 96, Gap = Space.Part, Padding = new Edges(0, 0, 0, Space.Part),
                Children =
                [
                    _LevelCount = new LevelPlate(),
                    new Column
                    {
                        Grow = 1, Gap = 4,
                        Children =
                        [
                            _TitleGraphic = new Label(titleKey),
                            new Row { Children = [_HighestLevelContainer] },
                        ],
                    },
                ],
            },
            Line("garage", "Login/ProfilesConflict/Vehicles", _VehicleCount),
            Line("trophy", "Login/ProfilesConflict/Rating", _CurrentRating, _EmptyRatingText),
            Line("soft", "Currency/currency_soft", _SoftCount),
            Line("hard", "Currency/currency_hard", _HardCount),
            new Column { Padding = new Edges(0, Space.Part, 0, 0), Children = [_Button = new Button(buttonKey) { Height = 80 }] },
        ];
    }

    /// <summary>
    /// Can be called again for another profile, as it overwrites each value that it set before. A
    /// null onSelected leaves the button without a handler.
    /// </summary>
    public void Setup(ProfileBaseInfo profileInfo, Action? onSelected, bool recommended)
    {
        _LevelCount.Level = profileInfo.Level;
        _VehicleCount.Number = profileInfo.VehiclesCount;
        _CurrentRating.Number = profileInfo.Rating;
        // A rating of 0 counts as no rating, so the number gives way to the note. The two
        // conditions are exact opposites and must stay so, or the row would show both or neither.
        _CurrentRating.IsActive = profileInfo.Rating != 0;
        _EmptyRatingText.IsActive = profileInfo.Rating == 0;
        _SoftCount.Value = profileInfo.SoftCount.ToCleverSymbolString();
        _HardCount.Value = profileInfo.HardCount.ToCleverSymbolString();

        _HighestLevelContainer.IsActive = recommended;
        _TitleGraphic.Colour = recommended ? Hue.Gorse : Hue.Bone;
        _Button.Role = recommended ? Role.Main : Role.Plain;
        // Assigned rather than added, so a repeated Setup does not leave the former callback in
        // place.
        _Button.Clicked = onSelected;
    }

    /// <summary>
    /// Builds one row of the card. The label grows to take the free width, which leaves the values
    /// at the end of the row. The icon's name also selects its colour through Hue.Goods.
    /// </summary>
    private static Row Line(string icon, string key, params SceneObject[] values) => new()
    {
        Height = 48, Gap = Space.Part,
        Children = [new Icon(icon) { Colour = Hue.Goods(icon) }, new Body(key) { Grow = 1, Lines = 1 }, .. values],
    };
}
