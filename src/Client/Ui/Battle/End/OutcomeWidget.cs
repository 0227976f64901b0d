/*
 * Tells the result of the battle with a coloured band, an emblem, a title, a hint and the rating
 * badge. Setup picks all of these from the result and rewinds the band and the words; Animate then
 * plays band, words and badge in turn and calls back at the end. GameEndPanel calls Setup first,
 * and later hands Animate and Rush together to LaunchActivity.
 */
using System.Collections;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The band across the screen that says how the battle ended, and why.</summary>
public sealed class OutcomeWidget : Element, IRushable
{
    private const float BandHeight = 248, Rim = 8, EmblemSize = 80;

    /// <summary>
    /// Rating is the colour of the badge's plate, not of the band. The choice between the three
    /// depends on the rating change as well as on the victory.
    /// </summary>
    private static readonly ColorsSetup
        NoRatingBackColor = new(Background: Hue.Iron, Trim: Hue.Fog, Rating: Hue.Fog),
        WinBackColor = new(Background: Hue.MereDeep, Trim: Hue.Gorse, Rating: Hue.Lichen),
        LoseBackColor = new(Background: Colour.Mix(Hue.RustDeep, Hue.Ink, .4f), Trim: Hue.Rust, Rating: Hue.Rust);

    private readonly Entrance _band, _words;
    private readonly Image _ground, _upperRim, _lowerRim;
    private readonly Icon _emblem;
    private readonly Display _OutcomeLabel;
    private readonly Label _HintLabel;
    private readonly MMRChangeWidget _RatingChange;

    public OutcomeWidget()
    {
        Height = BandHeight;
        Children =
        [
            _band = new Entrance(Motion.ScreenChange)
            {
                Inset = 0, FromScale = new Vector2(1, 0),
                Children =
                [
                    _ground = new Image { Inset = 0 },
                    _upperRim = new Image { Left = 0, Right = 0, Top = 0, Height = Rim },
                    _lowerRim = new Image { Left = 0, Right = 0, Bottom = 0, Height = Rim },
                ],
            },
            _words = new Entrance(Motion.Grow)
            {
                Inset = 0, FromScale = new Vector2(1.6f),
                Children =
                [
                    new Row
                    {
                        Top = 36, Height = 104, Gap = 24, Children = [_emblem = new Icon(size: EmblemSize), _OutcomeLabel = new Display()],
                    },
                    _HintLabel = new Label
                    {
                        Left = Space.Edge, Right = Space.Edge, Top = 140, Height = 48, ForceCase = CapsMode.None, Align = .5f,
                    },
                ],
            },
            _RatingChange = new MMRChangeWidget { Bottom = -32 },
        ];
    }

    public bool isRushed { get; private set; }

    /// <param name="ratingChange">Null after an unrated battle.</param>
    public void Setup(bool isVictory, int? ratingChange, GameEndReason reason, bool isDraw = false)
    {
        bool isRatedVictory = isVictory && ratingChange != null;
        // A win with +12 takes the win colours and a loss with -8 the lose colours. An unrated
        // battle, or one that is not won and changes the rating by 0, takes the neutral ones,
        // because null < 0 is false.
        var colours = isRatedVictory ? WinBackColor : ratingChange < 0 ? LoseBackColor : NoRatingBackColor;
        _ground.Colour = colours.Background;
        // The rims follow the victory alone, so an unrated win still gets the victory trim around
        // its neutral background.
        _upperRim.Colour = _lowerRim.Colour = isVictory ? Hue.Gorse : colours.Trim;
        (_emblem.Image, _emblem.Colour) = isVictory ? ("crown", Hue.Gorse) : isDraw ? ("flag", Hue.Fog) : ("skull", Hue.Rust);
        // An unrated win shares its title with defeats and draws; the emblem, the rims and the
        // hint tell it apart.
        _OutcomeLabel.SetLocalized(isRatedVictory ? "Game/UI/Victory" : "Game/UI/BattleEnd");
        // The name of the enum member becomes part of the text key, so a renamed or added reason
        // needs matching texts for both victory and defeat. A draw uses one hint whatever the
        // reason.
        _HintLabel.SetLocalized(isDraw ? "Game/UI/Draw/Hint" : $"Game/UI/{reason}/{(isVictory ? "Victory" : "Defeat")}/Hint");
        _RatingChange.Setup(ratingChange, colours.Rating);
        // The panel calls Setup before its aftermath pause, so the band and the words have to be
        // back at their start before Animate plays them.
        _band.Rewind();
        _words.Rewind();
    }

    public void Animate(Action callback)
    {
        isRushed = false;
        StartRoutine(Appear(callback));
    }

    public void Rush() => isRushed = true;

    private IEnumerator Appear(Action callback)
    {
        yield return this.LaunchDriver0to1(_band.Driver);
        yield return this.LaunchDriver0to1(_words.Driver);
        // The badge keeps an isRushed of its own, so its Rush is handed over along with Animate. A
        // hidden badge calls back at once.
        yield return this.LaunchActivity(_RatingChange.Animate, _RatingChange.Rush);
        callback();
    }

    private sealed record ColorsSetup(Colour Background, Colour Trim, Colour Rating);
}
