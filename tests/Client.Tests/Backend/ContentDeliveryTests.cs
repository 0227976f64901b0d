using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Brakmoor.Client.Toolbox;
using Common.Core.Features.ContentDelivery;
using Common.Core.Features.FirebaseIntegration;
using Common.Core.Features.Mailing;
using MorvelLib.ServerClientUtils;

namespace Brakmoor.Client.Tests.Backend;

public sealed class ContentDeliveryTests : JoinedServicesTest
{
    private const string Bundle = "Bundles/Desktop/11/moor";

    private readonly byte[] _archive = Zip("note.txt", "Peat");

    public ContentDeliveryTests()
    {
        Services.Options = Services.Options with { PublicFolder = System.IO.Path.Combine(Services.Folder, "public") };
        Publish(Bundle, _archive);
        Publish("Bundles/Desktop/11/Desktop", Zip("AssetBundleManifest", $"moor={Convert.ToHexString(SHA256.HashData(_archive))}"));
        Services.Start();
    }

    [Fact]
    public void A_bundle_is_downloaded_once_and_again_when_its_cached_copy_is_damaged()
    {
        Start();
        int downloads = 0;
        Game.Get<SignalBus>().Subscribe<AssetBundleLoadedSignal>(_ => downloads++, this);
        Assert.Equal(("Peat", "Peat", 1), (LoadNote(), LoadNote(), downloads));

        File.WriteAllBytes(Assert.Single(Directory.GetFiles(PathOf("bundles/moor"))), Zip("note.txt", "Forged"));
        Assert.Equal(("Peat", 2), (LoadNote(), downloads));
    }

    [Fact]
    public void A_new_version_of_a_bundle_replaces_the_old_one()
    {
        string old = PathOf("bundles/moor/" + new string('0', 32));
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(old)!);
        File.WriteAllBytes(old, Zip("note.txt", "Old"));
        Start();

        Assert.Equal("Peat", LoadNote());
        Assert.NotEqual(old, Assert.Single(Directory.GetFiles(PathOf("bundles/moor"))));
    }

    [Fact]
    public void A_download_that_does_not_match_the_manifest_is_repeated_and_not_used()
    {
        Publish(Bundle, Zip("note.txt", "Forged"));
        Start();
        string? note = null;
        Game.Get<AssetBundleService>().LoadResourceAsync<string>("moor", "note.txt", text => note = text);
        Game.RunFor(3);
        Assert.Null(note);
        Assert.Contains("hash", Game.Log.TakeErrors()[0]);

        Publish(Bundle, _archive);
        Game.RunUntil(() => note == "Peat");
    }

    [Fact]
    public void A_bundles_scene_can_be_loaded_in_one_frame()
    {
        Start();
        string? note = null;
        Game.World.Resources.AddTemplate("Scenes/Moor", () =>
        {
            note = Encoding.UTF8.GetString(AssetBundleService.ReadFile("moor", "note.txt"));
            return new SceneObject();
        });
        Game.Get<AssetBundleService>().LoadSceneResourceAsync(
            "moor", "Moor", sceneAsyncLoad: false, _ => Assert.Fail("There is no callback."), SceneMode.Additive);

        Game.RunUntil(() => note == "Peat");
        Assert.Equal("Moor", Assert.Single(Game.World.Scenes.Loaded).Name);
    }

    [Fact]
    public void Remote_values_are_read_at_the_start_and_outlast_a_failed_fetch()
    {
        Publish("values.json", """{ "perf_sample_pct": 25 }"""u8.ToArray());
        Start();
        Assert.Equal(25, Game.Get<FirebaseRemoteConfigService>().GetLong("perf_sample_pct"));

        Publish("values.json", "<html>"u8.ToArray());
        Start();
        Assert.Equal(25, Game.Get<FirebaseRemoteConfigService>().GetLong("perf_sample_pct"));
    }

    [Fact]
    public void Mail_is_delivered_once_and_an_outage_piles_up_no_requests()
    {
        Start();
        Sync();
        Services.Stop();
        List<Gift> received = [];
        Game.Get<MailingService>().Subscribe<Gift>(received.Add);
        Game.RunFor(20);

        string inbox = Directory.CreateDirectory($"{Services.Options.DataFolder}/mail/{Rules.PlayerId}").FullName;
        File.WriteAllText($"{inbox}/Gift.1.json", "broken");
        File.WriteAllText($"{inbox}/Gift.2.json", """{ "Count": 3 }""");
        Services.Start();
        int responses = 0;
        Game.Get<RequestQueue>().OnComplete += (_, _) => responses++;
        Game.RunFor(3);

        Assert.Equal([new Gift(3)], received);
        Assert.InRange(responses, 2, 8);
        Assert.StartsWith("Error with server inbox messages", Assert.Single(Game.Log.TakeErrors()));
    }

    private static byte[] Zip(string name, string text)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        using (var entry = zip.CreateEntry(name).Open())
            entry.Write(Encoding.UTF8.GetBytes(text));

        return bytes.ToArray();
    }

    private void Publish(string path, byte[] bytes) => WholeFile.Write($"{Services.Options.PublicFolder}/{path}", bytes, isPrecious: false);

    private string? LoadNote()
    {
        string? note = null;
        Game.Get<AssetBundleService>().LoadResourceAsync<string>("moor", "note.txt", text => note = text);
        Game.RunUntil(() => note != null);
        return note;
    }

    private sealed record Gift(int Count);
}
