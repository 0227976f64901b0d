namespace MorvelLib.UI;

/// <summary>What a <see cref="GenericMessageBoxScreen"/> writes its content to.</summary>
public interface IMessageBoxView
{
    string Caption { set; }

    string Description { set; }

    string Icon { set; }

    string ButtonA { set; }

    string ButtonB { set; }

    /// <summary>Shows the icon and the buttons that are set, and hides the others.</summary>
    void UpdateView();

    void ShowDescription(bool show);
}
