/*
 * Registers a row with a crown and a line of text for each of the two chest description types.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The lines above a chest's contents in the <see cref="ItemsListWindow"/>.</summary>
internal static class ChestListDescriptions
{
    [Catalogue]
    private static void AddTo(ResourceStore resources)
    {
        // The type's name becomes part of the template's path, so renaming the enum member changes
        // the path too.
        Add(ItemListWindowDescriptionType.SimpleContainer, "Menu/Chests/Mega/Progress");
        Add(ItemListWindowDescriptionType.MegaContainer, "Menu/Chests/Mega/Rules");

        void Add(ItemListWindowDescriptionType type, string key) =>
            resources.AddTemplate(Path.GetItemsListDescriptionContent($"{type}"), () => new Row
            {
                Gap = 12, Children = [new Icon("crown") { Colour = Hue.Gorse }, new Body(key) { Grow = 1 }],
            });
    }
}
