/*
 * Offers an item when one of the subclass's table columns is flagged for it. CanSourceItem finds
 * the column and returns a DummyContentSourceInfo, which keeps the index and its parent and asks
 * the parent for label, icon and link behaviour when read.
 */
using System.Diagnostics.CodeAnalysis;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Features;

/// <summary>A source that offers the items flagged in some columns of the source table.</summary>
public abstract class TypesDummyItemSourceProviderBase : DummyItemSourceProviderBase, IContentSourceProvider
{
    [Dependency] protected readonly ILocalization _Localization = null!;

    /// <summary>The first flagged one gives the source its label and priority.</summary>
    protected abstract int[] RelevantIndices { get; }

    protected abstract string Icon { get; }

    protected virtual bool CanFollow => false;

    public bool CanSourceItem(string itemId, [NotNullWhen(true)] out IContentSourceInfo? info)
    {
        // The order of RelevantIndices decides: with [8, 9] and both flagged the index is 8, with
        // column 9 alone it is 9, and an item missing from the table gives NoMatch.
        int index = MatchAnyKey(itemId, RelevantIndices);
        info = index == NoMatch ? null : new DummyContentSourceInfo(this, index);
        return info != null;
    }

    protected virtual void HandleLinkFollow() { }

    private string GetLabel(int index) => _Localization.Get(LocalizationKey(index));

    private sealed class DummyContentSourceInfo(TypesDummyItemSourceProviderBase parent, int index) : IContentSourceInfo
    {
        public int Priority => index;

        public string LabelText => parent.GetLabel(index);

        public string Icon => parent.Icon;

        public bool CanFollow => parent.CanFollow;

        public void FollowSource() => parent.HandleLinkFollow();
    }
}
