/*
 * Tests which dialog gets a key or click, and what text the message and input windows accept. Ask
 * opens a dialog whose answer ends up in Told as title and result, while ShownTitles gives the
 * dialogs still open. Settle lets windows finish opening or closing before the next input.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tests.Ui;

public sealed class DialogTests : UiTest
{
    /// <summary>
    /// Enter accepts a harmless question but declines a risky one, and Escape closes without either
    /// answer. The lower dialog must stay open and unanswered.
    /// </summary>
    [Theory]
    [InlineData(Key.Enter, false, DialogWindowResult.Accept)]
    [InlineData(Key.Enter, true, DialogWindowResult.Decline)]
    [InlineData(Key.Escape, false, DialogWindowResult.None)]
    public void A_key_answers_only_the_dialog_in_front(Key key, bool isRisky, DialogWindowResult answer)
    {
        Ask("lower", WindowParameters.DefaultCachedModal);
        Ask("upper", WindowParameters.DefaultCachedModal, isRisky);
        Settle();

        Player.Press(key);

        Assert.Equal(["lower"], ShownTitles());
        Assert.Equal([$"upper {answer}"], Told);
    }

    [Fact]
    public void The_Enter_that_opens_a_dialog_does_not_answer_it()
    {
        // The button has the focus, so one press of Enter opens the dialog; the same press must
        // not go on to accept it.
        Ui.OverlayPosition.SceneObject.AddChild(new Button { Clicked = () => Ask("asked", WindowParameters.Default) }).TakeFocus();

        Player.Press(Key.Enter);

        Assert.Equal(["asked"], ShownTitles());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_click_beside_a_dialog_closes_it_where_that_is_allowed_and_reaches_nothing_else(bool isAllowed)
    {
        var behind = Ui.GetPanel("Home")!.SceneObject.AddChild(new Button("Behind") { Left = 0, Clicked = () => Told.Add("behind") });
        Ask("asked", WindowParameters.Default with { BackgroundButtonSupported = isAllowed });
        Settle();

        // The middle of the screen lies on the dialog itself, so this click closes nothing.
        Player.ClickAt(World.Screen.Size / 2);
        Assert.Empty(Told);
        Player.ClickAt(behind.Box.ScreenRect.Centre);

        // "behind" must be missing in both cases: the click that closes the dialog is used up by
        // it, and a dialog that stays open still covers the button.
        Assert.Equal(isAllowed ? ["asked Close"] : [], Told);
    }

    [Fact]
    public void A_message_takes_nineteen_lines_at_most()
    {
        // Thirty numbered lines go in, so eleven of them have to be left out.
        Windows.OpenConfirmWindow(() => { }, string.Join('\n', Enumerable.Range(1, 30)), "", "Title");
        Settle();

        Assert.Equal(19, World.Find<Body>()?.LineStarts().Length);
    }

    [Fact]
    public void An_input_box_refuses_a_wrong_text_and_asks_once_for_each_change_also_when_it_is_reused()
    {
        int checks = 0;
        foreach (string name in new[] { "Wren", "Tod" })
        {
            // The first half of the condition only counts the calls; the text is refused just when
            // it is empty.
            var input = new InputBoxWindowSetupData("", "Too short", text => ++checks > 0 && text != "");
            Windows.OpenInputBox(WindowParameters.Default, default, input, Told.Add);
            Settle();
            Player.Press(Key.Enter);
            Assert.Equal("Too short", World.Find<Field>()?.Error);

            // Set back after the refused Enter, so that the typing alone is counted. A check left
            // over from the first name would make the second round count two.
            checks = 0;
            Player.Type(name);
            Assert.Equal(1, checks);
            Player.Press(Key.Enter);
            Settle();
        }

        Assert.Equal(["Wren", "Tod"], Told);
    }
}
