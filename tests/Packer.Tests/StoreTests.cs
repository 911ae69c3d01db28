/*
 * Runs the framework's asset managers over a packed folder and checks that they and the engine's
 * ArchiveTable come to the same objects. Each test packs a Workshop, adds awkward entries to its
 * manifest and saves it before the services start, because the store learns of archives and assets
 * from the saved manifest. Archives are also closed on the way, to see that a later request opens
 * them again.
 */
using Framework.Tests.Stage;
using Ginkgo;
using Quorvel.Core.Logging;
using Quorvel.Stage.Core;
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models;

namespace Packer.Tests;

/// <summary>The framework finds what was packed, by its manifest alone.</summary>
public class StoreTests
{
    /// <summary>More lines than this only come from assets that ask for each other without end.</summary>
    const int Enough = 2000;

    [Fact]
    public void An_archive_whose_name_is_refused_keeps_no_other_one_closed()
    {
        const string Later = "later.swf";
        using var workshop = new Workshop();
        workshop.Put("art/icons/Back.svg", Workshop.Picture);
        Assert.Empty(workshop.Pack());
        File.Copy(Path.Combine(workshop.Packed, "globle_ui.swf"), Path.Combine(workshop.Packed, Later));
        var manifest = workshop.ReadManifest();
        // A path out of the packed folder, which is refused. It is added before the good one,
        // which must be opened all the same.
        manifest.AddOrUpdateBundle("../Boot");
        manifest.AddOrUpdateBundle(Later);
        manifest.Save();
        RunningProgram.Run(() =>
        {
            using var services = FrameworkServices.Start();
            services.Resolve<GeneralAssetStoreManager.Factory>()!(workshop.Packed).Load();
            Assert.Contains(ArchiveTable.All, archive => archive.Name == Later);
            return Task.CompletedTask;
        });
    }

    [Fact]
    public void An_asset_is_the_same_whichever_door_it_comes_through()
    {
        using var workshop = new Workshop();
        workshop.Put("art/icons/Back.svg", Workshop.Picture);
        workshop.Put("art/icons/Coin.svg", Workshop.Picture);
        workshop.Put("templates/shop/Shelf.xml", """<template name="Shelf"><image name="Plate" sprite="Back"/></template>""");
        Assert.Empty(workshop.Pack());

        var manifest = workshop.ReadManifest();
        // Shelf and plate need each other, and shelf also needs itself, so a loader that followed
        // such needs blindly would never end.
        manifest.AddOrUpdateAsset("shop/shelf", "", ["shop/shelf", "plate"], "globle_template.swf");
        manifest.AddOrUpdateAsset("plate", "", ["shop/shelf"], "globle_ui.swf");
        manifest.AddOrUpdateBundle("../Boot");
        manifest.AddOrUpdateAsset("secret", "", bundle: "../boot");
        manifest.Save();

        RunningProgram.Run(async () =>
        {
            var written = new Count();
            Logger.AddWriter(written, LogLevel.Info);
            using var services = FrameworkServices.Start();
            var assets = services.Resolve<AssetManager>()!;
            assets.AddAssetStoreManager(services.Resolve<GeneralAssetStoreManager.Factory>()!(workshop.Packed));
            assets.LoadAssetStoreManager();

            // Whoever asks the engine for an atlas of a closed archive gets it, too.
            ArchiveTable.Close(ArchiveTable.All.First(archive => archive.Contains<SpriteAtlas>("icons")));
            var arrived = new TaskCompletionSource<SpriteAtlas>();
            SpriteAtlas.Request("icons", arrived.SetResult);
            Assert.NotNull((await arrived.Task.WaitAsync(TimeSpan.FromMinutes(1))).GetSprite("Back"));

            var sprite = await assets.GetAssetAsync<SmartSprite>("Icons/BACK");
            Assert.Same(ArchiveTable.Find<Sprite>("icons/Back"), sprite.Object);
            // The wrapper is shared: ToSmart on the sprite found by its short name gives the one
            // that the framework handed out.
            Assert.Same(sprite, ArchiveTable.Find<Sprite>("Back").ToSmart<SmartSprite>());
            var atlas = await assets.GetAssetAsync<SmartSpriteAtlas>("assets/resources/bundle/spriteatlas/variant/250/icons.spriteatlas");
            Assert.Same(sprite.Object, (await atlas.GetSpriteAsync("icons/Back.png")).Object);

            // Asked from a pool thread, not from the one that runs the program.
            var shelf = await Task.Run(() => assets.GetAssetAsync<SmartSceneObject>("shop/shelf"));
            Assert.Same(sprite.Object, SmartObjectEx.Instantiate(shelf)!.Object.Find<Image>("Plate")!.Sprite);

            // Its picture is asked for, and that asks for the shelf again; then it is enough.
            for (var lines = -1; lines != written.Lines; await Task.Delay(200))
            {
                // The loop ends once the count has held still for 200 ms: counts of 40, 55 and 55
                // end it after the second round. At least one line has to be there, or the writer
                // isn't being heard.
                lines = written.Lines;
                Assert.InRange(lines, 1, Enough);
            }

            // The download may have replaced the file meanwhile.
            ArchiveTable.Close(ArchiveTable.All.First(archive => archive.Contains<SpriteAtlas>("icons")));
            // Coin hasn't been asked for yet, so this needs the archive itself, opened anew.
            Assert.Equal("Coin", (await assets.GetAssetAsync<SmartSprite>("icons/coin")).Object.Name);

            // Its archive lies outside the packed folder, so the asset can't be had though the
            // manifest lists it.
            await Assert.ThrowsAsync<FileNotFoundException>(() => assets.GetAssetAsync<SmartObject>("secret"));
        });
    }

    sealed class Count : Quorvel.Core.Logging.Writers.ILogWriter
    {
        public int Lines;

        /// <summary>
        /// Lines may come from several threads at once, where a plain ++ could lose some.
        /// </summary>
        public void Write(Data data) => Interlocked.Increment(ref Lines);
        public void Dispose() { }
    }
}
