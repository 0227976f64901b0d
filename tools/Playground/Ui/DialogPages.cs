/*
 * Shows the game's own dialogs over a yard scene, one page for each. Every page hands an opening
 * action to a shared helper, which starts the UI with a single button, runs the action once after
 * a short delay, and runs it again on each click of that button. A closed dialog can therefore be
 * brought back without leaving the page.
 */
using Brakmoor.Client.Signals;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using EngineDI;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.ClientConfig;

namespace Brakmoor.Playground.Ui;

/// <summary>The stock dialogs, opened as the game opens them and in the system's language.</summary>
internal static class DialogPages
{
    [Page("ui-question", "Escape asks whether to quit, and takes the question back. Enter gives the safe answer.", Seconds = 1)]
    private static void Question(World world) =>
        Show(world, () => ContainerHolder.Container.Require<SignalBus>().FireSignal(new BackButtonPressedSignal()));

    [Page("ui-input", "The input box: only letters and digits pass.", Seconds = 1)]
    private static void Input(World world)
    {
        var dialog = new DialogWindowSetupData { TitleLocalizationKey = "Menu/ChangeName/Title" };
        // The starting text breaks the rule on purpose of the page: its exclamation mark is
        // neither a letter nor a digit, so the check rejects it until it is removed.
        var input = new InputBoxWindowSetupData("Wren!", "Error/IncorrectName/Message", name => name.All(char.IsLetterOrDigit));
        Show(world, () => UiServices.Windows.OpenInputBox(WindowParameters.DefaultCachedModal, dialog, input, Console.WriteLine));
    }

    [Page("ui-critical", "A critical question: neither Escape nor a click beside it closes it.", Seconds = 1)]
    private static void Critical(World world) =>
        Show(world, () => UiServices.Windows.OpenUnequipConfirmWindow("Sundew", Hue.HeatherDeep, () => Console.WriteLine("Taken off")));

    [Page("ui-rating", "The rating prompt. Three stars or fewer lead to the comment window.", Seconds = 1)]
    private static void Rating(World world) => Show(world, () =>
    {
        // The configuration is registered before the window is scheduled, in the container that
        // the viewer opens for this page.
        ContainerHolder.Container.RegisterInstance(new Config());
        UiServices.Windows.ScheduleWindowOpening<RateWindow, RateWindow.Outcome>(WindowParameters.DefaultUncached, new(), null);
    });

    [Page("ui-update-notes", "What a player sees once after an update.", Seconds = 1)]
    private static void UpdateNotes(World world) => Show(world, () => UiServices.Windows.ScheduleWindowOpening<UpdateInfoWindow, bool>(
        WindowParameters.DefaultUncached, new SetupDataContainer().Set(new UpdateInfoWindow.SetupData("1_0")), null));

    private static void Show(World world, Action open)
    {
        UiPages.AddYard(world);
        var again = new Button("Menu/Dialog/Ok") { Left = Space.Edge, Bottom = Space.Edge, Width = 240, Clicked = open };
        UiServices.Start(world, again);
        // The button also carries the delay, so it must be part of the started UI first. These
        // pages run for 1 second before their picture, which leaves the dialog about 0.9 seconds
        // to appear.
        again.CallLater(0.1f, open);
    }
}
