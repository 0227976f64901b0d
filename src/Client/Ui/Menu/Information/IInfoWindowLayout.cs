using Brakmoor.Client.Ui.Framework;

namespace QV.UI.Menu;

/// <summary>Fills the frame of the information window for one kind of page. The methods are called in this order.</summary>
public interface IInfoWindowLayout
{
    void Setup(SetupDataContainer container, InformationWindowRefs refs);

    void SetupTitle();

    void SetupCount();

    void SetupBackground();

    void SetupLine();

    /// <summary>A subclass of <see cref="InfoWindowContentBase"/> with a public parameterless constructor.</summary>
    Type GetContentType();
}
