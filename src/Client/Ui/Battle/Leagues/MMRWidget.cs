/*
 * Maps ratings to positions on a bar that spans one division, and moves a marker along it. The
 * owner calls Setup for the division, converts ratings with EtimateRatingPos and passes the
 * results to SetBarsPosition. Positions are relative to the current ranges, so they must be
 * computed again after every Setup.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Game.Leagues;

/// <summary>The rating bar between two divisions, with a marker that shows the rating. Its owner places the two badges.</summary>
public sealed class MMRWidget : Element
{
    private const float MarkerWidth = 176, MarkerHeight = 56, PointerSize = 24, MarkerEnlargeScale = 1.25f;

    private static readonly Sprite Pointer = Sketch.Emblem("rating-pointer", s => s.Fill("M-100 -100H100L0 40Z", Colour.White));

    private readonly LeagueDisplayWidget _LeagueLeft, _LeagueRight;
    private readonly Bar _bar;
    private readonly Image _pointer;
    private readonly Plate _Marker;
    private readonly Count _CurRatingValue;
    private readonly Label _LeftRatingBracket, _RightRatingBracket;
    /// <summary>
    /// Starts as 0 to 1 because two equal values mean the highest division, where the bar is full.
    /// </summary>
    private int _ValueLeft, _ValueRight = 1;
    private float _markerPosition;

    public MMRWidget(LeagueDisplayWidget left, LeagueDisplayWidget right, float barHeight)
    {
        _LeagueLeft = left;
        _LeagueRight = right;
        Height = 120 + barHeight;
        Children =
        [
            _bar = new Bar(Hue.Gorse) { Left = 0, Right = 0, Top = 76, Height = barHeight, Track = Hue.Ink },
            _pointer = new Image(Pointer) { Left = -PointerSize / 2, Top = 54, Width = PointerSize, Height = PointerSize },
            _Marker = new Plate(Hue.Bone)
            {
                Left = -MarkerWidth / 2, Top = 0, Width = MarkerWidth, Height = MarkerHeight,
                Flow = Flow.CentredRow, Gap = Space.Inner, CatchesPointer = false,
                Children = [new Icon("trophy") { Colour = Hue.Ink }, _CurRatingValue = new Count { Colour = Hue.Ink }],
            },
            _LeftRatingBracket = new Label { Left = 0, Bottom = 0, Colour = Hue.Fog },
            _RightRatingBracket = new Label { Right = 0, Bottom = 0, Colour = Hue.Fog },
        ];
        // Enlarging scales around the pivot, so the marker grows evenly to both sides and stays
        // centred on its position.
        _Marker.Box.Pivot = new Vector2(.5f, 0);
        // The marker's offset depends on the width, so a resize has to place it again.
        Box.SizeChanged += PlaceMarker;
        SetMarkerSize(0);
    }

    public Colour UndefillColor { get => _bar.WasColour; set => _bar.WasColour = value; }

    public Colour EnlargedMarkerColor { get; set; } = Hue.Bone;

    /// <summary>In screen pixels.</summary>
    public Vector3 MarkerCentre => new(_Marker.Box.ScreenRect.Centre, 0);

    /// <param name="right">Null in the highest division.</param>
    public void Setup(DivisionDef left, DivisionDef? right)
    {
        SetupRanges(left, right);
        SetupBadges(left, right);
    }

    public void SetupRanges(DivisionDef left, DivisionDef? right)
    {
        _ValueLeft = left.RequiredPoints;
        // Equal ends mark the highest division; EtimateRatingPos tests for them and so avoids
        // dividing by zero.
        _ValueRight = right?.RequiredPoints ?? _ValueLeft;
        _LeftRatingBracket.Number = _ValueLeft;
        if (right != null)
            _RightRatingBracket.Number = _ValueRight;
        else
            _RightRatingBracket.SetLocalized("Leagues/Max");
    }

    public void SetupBadges(DivisionDef left, DivisionDef? right)
    {
        _LeagueLeft.Setup(left);
        // In the highest division both sides show the same badge.
        _LeagueRight.Setup(right ?? left);
    }

    /// <summary>The position of a rating on the bar, from 0 to 1. In the highest division the bar is full.</summary>
    public float EtimateRatingPos(float rating) =>
        _ValueRight == _ValueLeft ? 1 : MathX.Clamp01((rating - _ValueLeft) / (_ValueRight - _ValueLeft));

    public void SetBarsPosition(float mainBar, float underBar, bool markerAtUnderbar)
    {
        _bar.Value = mainBar;
        _bar.Was = underBar;
        // Kept so that a resize can place the marker without new bar values. With a main fill of
        // .4 and an under fill of .7, the flag puts the marker at .7, which on a loss is the
        // running rating.
        _markerPosition = markerAtUnderbar ? underBar : mainBar;
        PlaceMarker();
    }

    public void SetMarkerRating(int rating) => _CurRatingValue.Number = rating;

    /// <summary>0 is the marker's normal look, 1 is enlarged and tinted.</summary>
    public void SetMarkerSize(float enlargement)
    {
        // An enlargement of .5 gives a scale of 1.125 and an even mix of the two colours.
        _Marker.Box.LocalScale = new Vector3(MathX.Lerp(1, MarkerEnlargeScale, enlargement));
        _Marker.Colour = _pointer.Colour = Colour.Mix(Hue.Bone, EnlargedMarkerColor, enlargement);
    }

    private void PlaceMarker()
    {
        // The plate may overhang the bar's ends only a little, or it would cover the badges.
        const float inset = MarkerWidth / 2 - PointerSize;
        float x = Width * _markerPosition;
        // The pointer always shows the exact position, even where the plate is held back.
        _pointer.Box.LocalPosition = new Vector3(x, 0, 0);
        // At a width of 560 the plate's centre stays within 64 to 496, so it overhangs each end by
        // at most 24 before enlargement. Below a width of 128 the upper limit would drop under the
        // lower one; Math.Max keeps the range valid and the centre at 64.
        _Marker.Box.LocalPosition = new Vector3(MathX.Clamp(x, inset, Math.Max(inset, Width - inset)), 0, 0);
    }
}
