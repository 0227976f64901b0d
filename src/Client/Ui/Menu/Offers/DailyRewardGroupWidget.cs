using Brakmoor.Client.Features;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The free daily reward and the one for an advert.</summary>
public sealed class DailyRewardGroupWidget : OfferGroupBase
{
    /// <summary>Leaves room for the names of three rewards.</summary>
    private const float MinCardWidth = 560;

    private static readonly string[] _DailyRewardTypes = ["", BasicDailyRewardValidators.AdsKey];

    private readonly DailyRewardWidget[] _DailyRewardWidgets = [.. _DailyRewardTypes.Select(_ => new DailyRewardWidget())];

    public DailyRewardGroupWidget() : base("DailyRewards/Group/Title", "DailyRewards/Group/Text", showSeparator: false) =>
        _OffersContainer.Children = [.. _DailyRewardWidgets.Select(widget => widget.SceneObject)];

    /// <summary>Widens the cards to fill the width that the offers leave.</summary>
    public void Fill(float spareWidth)
    {
        foreach (var widget in _DailyRewardWidgets)
            widget.Width = Math.Max(MinCardWidth, MathF.Floor((spareWidth + CardGap) / _DailyRewardWidgets.Length - CardGap));
    }

    public void UpdateDailyRewardWidget()
    {
        foreach (var (widget, rewardType) in _DailyRewardWidgets.Zip(_DailyRewardTypes))
            widget.Setup(rewardType);
    }

    protected override void OnStart() => this.ListenWhileEnabled<DailyRewardClaimedSignal>(_ => UpdateDailyRewardWidget());
}
