/*
 * Keeps only the forward key in a field, because Animate moves that one alone.
 */
namespace Brakmoor.Client.Tutorials;

/// <summary>The four driving keys; the one for ahead sinks and rises.</summary>
public sealed class DriveGesture : GestureHint
{
    private readonly BigKey _forward;

    public DriveGesture() : base(272, 192) => Children =
    [
        _forward = new BigKey(Key.W, isLit: true) { Left = 96, Top = 0 },
        new BigKey(Key.A) { Left = 0, Top = 104 },
        new BigKey(Key.S) { Left = 96, Top = 104 },
        new BigKey(Key.D) { Left = 192, Top = 104 },
    ];

    /// <summary>
    /// Tripling the pulse and cutting it at 1 keeps the key fully down from about phase .19 to .81.
    /// </summary>
    protected override void Animate(float phase) => _forward.Press = Math.Min(1, 3 * Pulse(phase, .1f, .9f));
}
