/*
 * Plays scripted dialogs one at a time on a single DialogWidget. StartDialog only queues; OnUpdate
 * starts the next dialog while _CurrentDialog is null, and ProcessDialogTask sets it back to null
 * at its end. Code that stops the routine must therefore clear that field as well.
 */
using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>Plays dialogs by name, one after another.</summary>
public sealed class DialogManager : Element
{
    public const string TemplatePath = "Tutorial/DialogManager";

    private static readonly Wait Hold = Wait.RealSeconds(4);

    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly DialogWidget _DialogWidget;
    private readonly Queue<DialogConfig> _PendingDialogs = [];
    private DialogConfig? _CurrentDialog;
    private Routine? _CurrentDialogTask;

    [Template(TemplatePath)]
    public DialogManager()
    {
        Components = [new Canvas { Order = TutorialOrder.Dialog, OverridesOrder = true }];
        Children = [_DialogWidget = new DialogWidget()];
    }

    /// <summary>
    /// True only when nothing is queued or playing and the widget has gone from sight.
    /// </summary>
    public bool Hidden => _PendingDialogs.Count == 0 && _CurrentDialog == null && _DialogWidget.Hidden;

    /// <exception cref="KeyNotFoundException">There is no such dialog.</exception>
    public void StartDialog(string name) => _PendingDialogs.Enqueue(_ResourceCaches.Dialogs.Get(name));

    /// <summary>Stops the current dialog and drops the queued ones.</summary>
    public void SkipDialogs()
    {
        _CurrentDialogTask?.Stop();
        // A stopped routine never reaches its last line, so without this no later dialog would
        // start.
        _CurrentDialog = null;
        _DialogWidget.HideStatement();
        _PendingDialogs.Clear();
    }

    protected override void OnCreated()
    {
        this.Inject();
        foreach (var mood in Enum.GetValues<Mood>())
            LargeImage.Prepare(World, SpeakerPortrait.Of(mood));
    }

    protected override void OnDisabled() => SkipDialogs();

    protected override void OnUpdate()
    {
        // On an empty queue TryDequeue writes null, so the field still says that nothing plays.
        if (_CurrentDialog == null && _PendingDialogs.TryDequeue(out _CurrentDialog))
            _CurrentDialogTask = StartRoutine(ProcessDialogTask(_CurrentDialog));
    }

    private IEnumerator ProcessDialogTask(DialogConfig dialog)
    {
        foreach (var statement in dialog.DialogData)
        {
            // The statement before may still be on its way out, and its text must not change in
            // sight.
            yield return Wait.Until(() => _DialogWidget.Hidden);
            _DialogWidget.ShowStatement(statement);
            if (statement.AudioTrackOn != "")
                _AudioService.PlaySound2D(statement.AudioTrackOn);

            // HideStatement has reset this flag, so the statement before cannot end the wait
            // early.
            yield return Wait.Until(() => _DialogWidget.ShowAnimationComplete);
            yield return Hold;
            _DialogWidget.HideStatement();
        }
        // The widget may still be leaving here; the next dialog's first wait allows for that.
        _CurrentDialog = null;
    }
}
