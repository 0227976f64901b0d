using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>How a list arranges its items.</summary>
public enum ItemListLayout
{
    /// <summary>One row that scrolls sideways. If it does, there is a bar below it, within 20 units.</summary>
    Row,

    /// <summary>As many columns as fit; scrolls down, with a bar.</summary>
    Grid,

    /// <summary>A grid as high as its rows, for several lists that scroll as one in a <see cref="ScrollPane"/>.</summary>
    Section,
}
