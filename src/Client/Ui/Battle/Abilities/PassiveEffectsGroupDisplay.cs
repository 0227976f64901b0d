/*
 * Keeps one pooled widget for each effect reported by the current collection provider. Setup
 * subscribes to additions and replays the effects already present through the same handler.
 * Cleanup undoes both, and runs on a change of provider and on disabling.
 */
using Gameplay.AbilitiyEffects;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Shows the passive effects of one vehicle as a row of pooled widgets. It is cleared when it is disabled.</summary>
/// <param name="templateKey">The key of the widgets' pool.</param>
public sealed class PassiveEffectsGroupDisplay(string templateKey) : Row
{
    [Dependency] private readonly ResourcePoolProviderService _WidgetProvider = null!;
    [Dependency] private readonly PassiveEffectTypeConfig _EffectTypeConfig = null!;

    private readonly List<PassiveEffectDisplay> _HeldWidgets = [];
    private ISynchronizedEffectCollectionDataProvider? _CurrentProvider;

    /// <summary>Null clears the display.</summary>
    public void Setup(ISynchronizedEffectCollectionDataProvider? dataProvider)
    {
        // Makes repeated calls with one provider cheap. Cleanup forgets the provider, so the same
        // one fills the row again after a disable.
        if (dataProvider == _CurrentProvider)
            return;

        // Has to run before the assignment, because it unsubscribes from the provider still held
        // in the field.
        Cleanup();
        _CurrentProvider = dataProvider;
        if (dataProvider == null)
            return;

        dataProvider.EffectAdded += OnEffectAdded;
        foreach (var effect in dataProvider.GetCurrentEffects())
            OnEffectAdded(effect);
    }

    protected override void OnCreated() => this.Inject();

    protected override void OnDisabled() => Cleanup();

    private void OnEffectAdded(ISynchronizedEffectDataProvider effect)
    {
        var widget = SceneObject.AddChild(_WidgetProvider.Pop<PassiveEffectDisplay>(templateKey));
        // Held until Cleanup: a widget whose effect runs out of stacks stays in the row, hidden,
        // and can reappear.
        _HeldWidgets.Add(widget);
        widget.Setup(effect, _EffectTypeConfig.GetData(effect.EffectType));
    }

    private void Cleanup()
    {
        _CurrentProvider?.EffectAdded -= OnEffectAdded;
        _CurrentProvider = null;
        foreach (var widget in _HeldWidgets)
        {
            // Detaches the widget from its effect, so that it does not react to it while in the
            // pool.
            widget.Setup(null, null);
            _WidgetProvider.Push(templateKey, widget);
        }

        _HeldWidgets.Clear();
    }
}
