using System.Globalization;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A text whose key depends on the kind of ticket. It is empty until <see cref="SetTicketId"/> is called.</summary>
/// <param name="localizationKeyTemplate">"{0}" is replaced by the ticket's id.</param>
public sealed class LocalizadTicketInfoLocalizedText(string localizationKeyTemplate, TextStyle style) : BoneText(style, "", [])
{
    private string? _InsertValue;
    private object[] _FormatParams = [];

    public void SetTicketId(string ticketId)
    {
        _InsertValue = ticketId;
        RefreshText();
    }

    public void SetInsertValues(params object[] inserts)
    {
        _FormatParams = inserts;
        RefreshText();
    }

    private void RefreshText()
    {
        if (_InsertValue != null)
            SetLocalized(string.Format(CultureInfo.InvariantCulture, localizationKeyTemplate, _InsertValue), _FormatParams);
    }
}
