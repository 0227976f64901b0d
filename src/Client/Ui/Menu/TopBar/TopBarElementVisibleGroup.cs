using System.Collections;
using Brakmoor.Client.Ui.Framework;

namespace UI.Menu.TopBar;

/// <summary>The elements of the top bar, which move together.</summary>
public sealed class TopBarElementVisibleGroup(List<TopBarVisibleElement> elements)
{
    public void InitVisibleWidgets(List<TopBarVisibleElementKey> keys) =>
        elements.ForEach(element => element.SnapVisibility(keys.Contains(element.Key)));

    public IEnumerator SetupVisibleWidgets(List<TopBarVisibleElementKey> keys)
    {
        elements.ForEach(element => element.MarkPlace());
        elements.ForEach(element => element.MakeRoom(keys.Contains(element.Key)));

        var runningAnimators = elements.ConvertAll(element => element.Animate());
        while (runningAnimators.Count > 0)
        {
            runningAnimators.RemoveAll(animator => !animator.MoveNext());
            yield return null;
        }
    }
}
