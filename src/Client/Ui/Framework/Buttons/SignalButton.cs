/*
 * Fires a signal of type T on the injected bus when clicked, before the base button handles the
 * click.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>A button that fires a signal.</summary>
public abstract class SignalButton<T>(string key = "", string icon = "") : Button(key, icon) where T : struct
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    /// <summary>
    /// A signal without data needs no override.
    /// </summary>
    protected virtual T CreateSignal() => default;

    protected override void OnStart() => this.Inject();

    protected override void OnClicked()
    {
        _SignalBus.FireSignal(CreateSignal());
        base.OnClicked();
    }
}
