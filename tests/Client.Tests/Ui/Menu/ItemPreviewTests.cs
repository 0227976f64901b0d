/*
 * Checks when the picture of an item is rendered, when it is taken from memory or from the
 * ItemPreviews folder, and in which order waiting pictures are made. The constructor waits until
 * the picture of the first vehicle is saved and overwrites it with marked bytes. After a restart,
 * a first pixel equal to Mark therefore means that the file was used, and zero that the picture
 * was drawn anew.
 */
using Brakmoor.Client.Features;
using Brakmoor.Engine.Graphics;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Tests.Ui.Menu;

// Without a window every render is transparent, so a picture with a mark on it can only have come from the disk.
public sealed class ItemPreviewTests : MenuTest
{
    /// <summary>
    /// The marked file must keep this exact length, because a file of another length is not
    /// accepted as a picture.
    /// </summary>
    private const int FileLength = 1_048_576;
    private const byte Mark = 77;

    /// <summary>
    /// xUnit creates the class anew for each test case, so every case starts from a freshly marked
    /// file.
    /// </summary>
    public ItemPreviewTests()
    {
        Settle();
        Assert.Equal(FileLength, new FileInfo(PictureFile).Length);
        File.WriteAllBytes(PictureFile, [.. Enumerable.Repeat(Mark, FileLength)]);
    }

    private string VehicleId => Game.Get<VehicleManagementService>().OwnedVehicles[0].Id;

    private string PictureFile => FileOf($"{VehicleId}.preview");

    private Texture? Shown => The<ItemPreviewWidget>().ItemPreview.Texture;

    [Fact]
    public void A_picture_is_drawn_once_and_comes_from_the_disk_at_the_next_start()
    {
        Restart();

        Assert.Equal(Mark, Shown?.Pixels[0]);
    }

    /// <summary>
    /// Each case spoils one file: a picture cut to 14 bytes, the index, or the note of the owner.
    /// All three lead to a new render, but only the damaged index is logged as an error.
    /// </summary>
    [Theory]
    [InlineData("0.preview", 0)]
    [InlineData("_ItemPreviewServiceState.data", 1)]
    [InlineData("_Owner.txt", 0)]
    public void A_cut_file_a_damaged_index_and_another_players_pictures_are_drawn_anew(string file, int errors)
    {
        Assert.True(File.Exists(FileOf(file)));
        File.WriteAllText(FileOf(file), "something else");

        Restart();

        Assert.Equal((byte)0, Shown?.Pixels[0]);
        // The new picture must also replace the marked one on the disk, in full length.
        Assert.Equal(new byte[FileLength], File.ReadAllBytes(PictureFile));
        Assert.Equal(errors, Game.Log.TakeErrors().Count());
    }

    [Fact]
    public void A_change_of_weapons_is_not_forgotten_when_the_game_is_closed_before_the_next_render()
    {
        // No frame runs between the change and the restart, so the marked picture is still on the
        // disk and has to be known as outdated.
        Game.Get<VehicleManagementService>().UnEquipWeapon(VehicleId, 0);

        Restart();

        Assert.Equal((byte)0, Shown?.Pixels[0]);
    }

    [Fact]
    public void A_change_during_a_render_starts_it_again()
    {
        List<Texture?> answers = [];
        Game.Get<SignalBus>().Subscribe<OnPreviewUpdatedSignal>(signal => answers.Add(signal.Result), this);
        Fire(new VehicleWeaponLoadoutChangedSignal(VehicleId));
        // Counts the frames from the signal to the answer, giving up after 50, so that the second
        // half can strike just before the end of a render.
        int frames = 0;
        for (; answers.Count == 0 && frames < 50; frames++)
            Game.Step();
        Assert.Same(Assert.Single(answers), Shown);

        Fire(new VehicleWeaponLoadoutChangedSignal(VehicleId));
        // If a render takes 5 frames, 4 pass, the vehicle changes again and the fifth follows.
        // Without a new start the second answer would arrive in that frame.
        Game.Step(frames - 1);
        Fire(new VehicleWeaponLoadoutChangedSignal(VehicleId));
        Game.Step();
        Assert.Single(answers);

        Settle();
        Assert.NotNull(Shown);
    }

    [Fact]
    public void A_picture_that_cannot_be_saved_is_shown_all_the_same()
    {
        File.Delete(PictureFile);
        // A folder with the name of the file makes the write fail, which must cost one logged
        // error but not the picture on the screen.
        Directory.CreateDirectory(PictureFile);

        Restart();

        Assert.NotNull(Shown);
        Assert.Single(Game.Log.TakeErrors());
    }

    [Fact]
    public void Previews_are_prepared_while_no_screen_asks_for_one_and_leave_memory_with_the_menu()
    {
        var previews = Game.Get<ItemPreviewService>();
        InventoryItemDescriptor[] weapons =
            [.. Game.Get<Dictionary<string, ItemDef>>().Values.Where(item => item.ItemType == ItemType.Weapon).Take(4).Select(Describe)];
        var answers = Listen<OnPreviewUpdatedSignal>();

        previews.Prepare([weapons[0], weapons[1]]);
        previews.Prepare([weapons[2]]);
        previews.RequestItemPreview(weapons[3]);
        Game.RunUntil(() => answers.Count == weapons.Length);

        // The requested picture comes first, then the batch prepared last, then the earlier batch
        // in its own order: 3, 2, 0, 1.
        int[] order = [3, 2, 0, 1];
        Assert.Equal(order.Select(index => weapons[index].ItemDef.Id), answers.Select(answer => answer.Id));

        // Only prepared pictures are forgotten; the one that was asked for stays in the cache.
        previews.ForgetPrepared();
        Assert.Equal([weapons[3]], weapons.Where(weapon => previews.TryGetItemPreviewFromCache(weapon) != null));

        static InventoryItemDescriptor Describe(ItemDef item) => new(item, count: 1, itemState: null);
    }

    [Fact]
    public void An_id_cannot_lead_out_of_the_folder()
    {
        var files = new ItemPreviewFiles(Game.DataFolder, "player");

        files.Write("../outside", Shown!);

        // Taken literally, the id would lead from ItemPreviews up into the data folder. Nothing
        // may appear there, yet the same id must still find its picture.
        Assert.Empty(Directory.GetFiles(Game.DataFolder, "*.preview"));
        Assert.NotNull(files.Read("../outside"));
    }

    private string FileOf(string name) => System.IO.Path.Combine(Game.DataFolder, "ItemPreviews", name);
}
