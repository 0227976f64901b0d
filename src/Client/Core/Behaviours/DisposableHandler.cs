namespace MorvelLib.Utils;

/// <summary>Disposes something when its object is destroyed.</summary>
public sealed class DisposableHandler : Component
{
    public IDisposable? Content { get; set; }

    protected override void OnDestroyed() => Content?.Dispose();
}
