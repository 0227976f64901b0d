/*
 * Pins down the edge cases of the shared collections, pooled buffers and scope guards: what is
 * dropped when they are full, what is reused after release, and what happens on a second release.
 * The ring tests share RingOf, which fills a ring of three by adding characters one at a time.
 */
using ServerShared;
using ServerShared.Sources;

namespace Brakmoor.Shared.Tests.Core;

public sealed class CollectionTests
{
    /// <summary>
    /// A full ring drops its last element when something is inserted before the end, but its oldest
    /// when inserted at the end. "ABCDE" leaves CDE, and X at index 1 pushes out E, giving CXD.
    /// </summary>
    [Theory]
    [InlineData("AB", 1, "AXB")]
    [InlineData("ABC", 0, "XAB")]
    [InlineData("ABC", 3, "BCX")]
    [InlineData("ABCDE", 1, "CXD")]
    public void A_ring_keeps_its_order_when_something_is_inserted(string added, int index, string held)
    {
        var ring = RingOf(added);

        ring.Insert(index, 'X');

        Assert.Equal(held, string.Concat(ring));
    }

    [Fact]
    public void A_full_ring_buffer_closes_the_gap_of_a_removed_element()
    {
        var ring = RingOf("ABCDE");

        // Removing D from CDE leaves room for one, so F must not push out C.
        ring.Remove('D');
        ring.Add('F');

        Assert.Equal("CEF", string.Concat(ring));
        Assert.Throws<InvalidOperationException>(() => ring.ForEach(ring.Add));
    }

    /// <summary>
    /// Lengths are one less than a power of two, and at least 1. So 100 gives 127, while 128 no
    /// longer fits there and gives 255.
    /// </summary>
    [Theory]
    [InlineData(-4, 1)]
    [InlineData(3, 3)]
    [InlineData(100, 127)]
    [InlineData(128, 255)]
    public void Buffer_lengths_are_rounded_up_to_size_classes(int asked, int length) =>
        Assert.Equal(length, new BufferManager<byte>().AllocBuffer(asked).Length);

    [Fact]
    public void A_guarded_buffer_is_cleared_and_returned_only_once()
    {
        var pool = new BufferManager<byte>();
        var guard = pool.AllocBufferGuard(100);
        byte[] buffer = guard.Obj;
        buffer[0] = 7;

        guard.Dispose();
        guard.Dispose();

        // Requests for 100 and 64 share the class of 127, so the buffer comes back. Had the second
        // Dispose returned it again, the next request would get it too, and two users would share
        // it.
        Assert.Same(buffer, pool.AllocBuffer(64));
        Assert.NotSame(buffer, pool.AllocBuffer(64));
        Assert.Equal(0, buffer[0]);
        Assert.Throws<ObjectDisposedException>(() => guard.Obj);
    }

    [Fact]
    public void Buffers_beyond_the_limit_are_neither_given_nor_kept()
    {
        var pool = new BufferManager<byte>(1000);

        // 600 belongs to the class of 1023, which is above the limit of 1000, so nothing is
        // reserved after the return.
        pool.FreeBuffer(pool.AllocBuffer(600));

        Assert.Equal("BufferManager reserved(0):\n", pool.ToString());
        Assert.Throws<InvalidOperationException>(() => pool.AllocBuffer(1001));
    }

    [Fact]
    public void A_guard_releases_once_even_if_its_action_comes_back_and_fails()
    {
        int releases = 0;
        IObjectScopeGuard? guard = null;
        guard = new ObjectScopeGuard<string>("held", _ =>
        {
            // The nested Dispose runs while the first is still under way, so the guard must count
            // as released before its action starts.
            if (++releases == 1)
                guard?.Dispose();

            throw new IOException();
        });

        Assert.Throws<IOException>(guard.Dispose);
        guard.Dispose();

        Assert.Equal(1, releases);
    }

    [Fact]
    public void A_limited_queue_drops_its_oldest()
    {
        var queue = new LimitedQueue<char>(2);

        "ABC".ForEach(queue.Enqueue);

        Assert.Equal("BC", string.Concat(queue));
    }

    /// <summary>
    /// Elements pair up as key and value. The e without a partner is dropped, and in "abac" the
    /// later value c replaces b for the key a.
    /// </summary>
    [Theory]
    [InlineData("abcde", "abcd")]
    [InlineData("abac", "ac")]
    public void A_flat_list_of_pairs_becomes_a_dictionary_and_back(string flat, string again) =>
        Assert.Equal(again, string.Concat(flat.ToCharArray().Roughen().Flatten()));

    [Theory]
    [InlineData("abA", false)]
    [InlineData("abc", true)]
    public void Unique_compares_elements_by_key(string letters, bool isUnique) => Assert.Equal(isUnique, letters.Unique(char.ToLower));

    private static RingBuffer<char> RingOf(string added)
    {
        var ring = new RingBuffer<char>(3);
        added.ForEach(ring.Add);
        return ring;
    }
}
