/*
 * Shows loading progress and, as soon as the language can supply them, a tip and the version.
 * Setting Progress only gives the bar a target; OnLateUpdate reads back what the bar shows and
 * keeps the percentage in step with it. The same method looks for the texts in each frame until
 * they are there, then fills in the words once.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.App;

/// <summary>The footer of the loading screen: the bar and, once the texts are loaded, a tip and the version.</summary>
public sealed class LoadingStatus : Element
{
    private const string Tips = "Loading/Tip/";

    private readonly Label _tip;
    private readonly Label _percent;
    private readonly Bar _bar;
    private readonly Note _version;
    private bool _hasWords;
    /// <summary>
    /// No percentage is -1, so the first update writes the label even at 0 %.
    /// </summary>
    private int _shownPercent = -1;

    public LoadingStatus()
    {
        Components = [new Canvas()];
        Flow = Flow.Column;
        Gap = Space.Part;
        Children =
        [
            new Row
            {
                Gap = Space.Panel, Height = 40,
                Children = [_tip = new Label { Grow = 1, ForceCase = CapsMode.None }, _percent = new Label { Colour = Hue.Gorse }],
            },
            _bar = new Bar(Hue.Gorse) { Height = 16 },
            _version = new Note { Height = 24, Colour = Hue.Fog },
        ];
    }

    /// <summary>From 0 to 1; the bar grows towards it.</summary>
    public float Progress
    {
        get;
        set
        {
            field = value;
            _bar.GrowTo(value);
        }
    }

    protected override void OnLateUpdate()
    {
        // Follows the moving bar and not Progress: a bar at 0.426 reads 43 %.
        int percent = (int)MathF.Round(_bar.Value * 100);
        if (percent != _shownPercent)
        {
            _shownPercent = percent;
            _percent.SetLocalized("{0} %", percent);
        }

        if (_hasWords || !HasText(LocalizationKeys.Version))
            return;

        _hasWords = true;
        int count = 0;
        // Tips are numbered from 1 and the first gap ends the count: with tips 1, 2 and 4, it is
        // 2.
        while (HasText($"{Tips}{count + 1}"))
            count++;
        _tip.SetLocalized($"{Tips}{1 + World.Random.Range(0, count)}");
        _version.SetLocalized(LocalizationKeys.Version, Game.Version);
    }

    private bool HasText(string key) => World.Screen.Language.Get(key) != key;
}
