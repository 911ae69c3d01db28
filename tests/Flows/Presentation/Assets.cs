/*
 * Walks through the gallery's tabs for screens, sounds and pictures, and ends with two more
 * screens and an empty search. Choose does the picking on each tab, through the one search field
 * that the tabs share. The voice channel is switched off and on again on the way, so the second
 * press belongs to the first.
 */
using System.Numerics;
using Game;
using Ginkgo;
using Quorvel.Stage.Core;
using Quorvel.Stage.Core.Audio;

namespace Flows;

/// <summary>The page of all assets: a pop-up that closes beside it, a sound, a switch that is remembered, pictures and screens.</summary>
public sealed class Assets : Flow
{
    const string Pages = "Panel/Pages", Open = $"{Pages}/Screens/Open/Viewport/Content/cell_1";

    public override async Task Play(Player player)
    {
        await GalleryAssets.Open();
        await player.Click($"{Pages}/Screens/Popup");
        await Choose(player, "Screens", "lobby/uijjj");
        await player.Until(() => player.Sees(Open), "the pop-up is in the list of what is open");
        await player.Wait(1);
        var viewport = player.Find<RectTransform>("Canvas/Viewport");
        // Scales the corner of the viewport's rectangle: if it is centred and 1000 by 600, its
        // corner (500, 300) becomes (350, 270). The point is pressed directly, because
        // player.Click needs the path of an object.
        var beside = Scene.Current.Screen.FromWorld(viewport.ToWorld(new(viewport.Rect.Max * new Vector2(.7f, .9f), 0)));
        Scene.Current.Input.Press(beside);
        Scene.Current.Input.Release(beside);
        await player.Until(() => !player.Sees(Open) && !player.Sees("UIJJJ(Clone)"), "a click beside the pop-up closes it");

        await Choose(player, "Sounds", "startgame");
        var services = ServiceLocator.Context!;
        await player.Until(() => player.Read("Foot/Said").StartsWith("startgame　"), "the sound plays");
        await player.Click($"{Pages}/Sounds/Channels/VoiceOn");
        Expect(services.Resolve<AudioManager>()!.Channels[ChannelType.Voice].Volume == 0, "the channel is off");
        // A second manager stands in for the next start: it can know of the silent voice only from
        // what was stored. The effects at 1 show that just one channel was changed.
        var next = new AudioManager(ServiceLocator.Dispatcher, services.Resolve<Channel.Factory>()!);
        Expect(next.Channels[ChannelType.Voice].Volume == 0 && next.Channels[ChannelType.Effect].Volume == 1,
            "it is still off at the next start");
        // Turns the voice on again, so that the stored setting doesn't outlast the flow.
        await player.Click($"{Pages}/Sounds/Channels/VoiceOn");

        await Choose(player, "Pictures", "pets/cat");
        await player.Until(() => player.Sees("Sheet/Cells/Item(Clone)"), "the pictures of the atlas are there");
        await player.Wait(1);

        await player.Click("Panel/Tabs/Screens");
        await player.Click($"{Pages}/Screens/Popup");
        await Choose(player, "Screens", "lobby/uimaininterface");
        await Choose(player, "Screens", "bag/itemdata");
        player.Find<InputField>("Panel/Search").Content = "";
        await player.Wait(2);
    }

    /// <summary>Looks for a name on a tab, and presses it.</summary>
    static async Task Choose(Player player, string tab, string name)
    {
        await player.Click($"Panel/Tabs/{tab}");
        player.Find<InputField>("Panel/Search").Content = name;
        // Presses the first match, so the name must be exact enough to bring the wanted entry to
        // the top.
        await player.Click($"{Pages}/{tab}/Names/List/Viewport/Content/cell_1");
    }
}
