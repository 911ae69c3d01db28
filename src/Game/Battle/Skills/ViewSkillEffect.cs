using System.Collections;
using static Game.Fight.Deal;

namespace Game.Fight;

/// <summary>Presents whoever has won with the help of skill cards: one after the other, with those of other seats beside them.</summary>
public sealed class ViewSkillEffect : IL_MonoBase
{
    const float TimeOfCard = 1, ClosingTime = .5f;

    List<(string PlayerId, List<int> Skills)> players = [];
    Action ended = static () => { };

    static PlayerIntoRoomMessage.PlayerIntoRoomResp Room => FightManager.Instance.localPlayerInfo!;

    /// <summary>The cards that a message names, by the players who carry them. Skills without a card have other ways to show.</summary>
    /// <param name="withPets">Whether those of pets belong to it.</param>
    public static List<(string PlayerId, List<int> Skills)> CardsOf(PlayerBroadMessage.DiFenChangeNotifyResp_14 change, bool withPets) =>
    [
        .. change.DiFenData.Where(entry => (withPets || entry.PetSkill != 1) && HasCard(entry.SkillId))
            .GroupBy(entry => entry.SkillPlayerId, entry => entry.SkillId).Select(own => (own.Key, own.ToList())),
    ];

    /// <param name="ended">Runs when the table can be seen again, at once if no card has anything to show.</param>
    public static void TriggerEffect(PlayerBroadMessage.DiFenChangeNotifyResp_14 change, Action ended)
    {
        var cards = CardsOf(change, withPets: false);
        if (cards.Count == 0
            || AssetManage.Instance.LoadSceneObject("SkillEffect", UIRoot.Instance.LV2)?.GetComponent<ViewSkillEffect>() is not { } effect)
        {
            ended();
            return;
        }
        effect.ended = ended;
        ((RectTransform)effect.Transform).Fill();
        // The player themselves stands in the middle if they have a part in it.
        effect.players = [.. cards.OrderByDescending(own => own.PlayerId == LocalPlayerData.id)];
    }

    protected override void Started()
    {
        Globle.AudioManager.PlaySound("Skill");
        var presented = Room.OtherMsgPlayerInfo.Append(Room.MyMsgPlayerInfo)
            .FirstOrDefault(player => player.PlayerId == players[0].PlayerId);
        if (presented == null)
        {
            End();
            return;
        }
        FightKit.ShowWhole(SceneObject.Find("Band/lihui/Role")!, presented);
        SceneObject.SetPlainText("PlayerName/Value", presented.PlayerName);
        StartILRoutine(Present());
    }

    IEnumerator Present()
    {
        for (var turn = 0; turn < players[0].Skills.Count; turn++)
        {
            Show(SceneObject.Find("Icon")!, players[0].Skills[turn]);
            SceneObject.SetImage("Font/Name", RoleWords(players[0].Skills[turn]));
            GetComponent<Animator>()?.Play("card");
            foreach (var other in Room.OtherMsgPlayerInfo)
            {
                var slot = SceneObject.Find($"Others/{(other.Weizhi - Room.MyMsgPlayerInfo.Weizhi + Seats) % Seats - 1}")!;
                var skills = players.Skip(1).FirstOrDefault(own => own.PlayerId == other.PlayerId).Skills;
                slot.IsActive = skills?.Count > turn;
                if (slot.IsActive)
                    Show(slot, skills![turn]);
            }
            yield return Wait.Seconds(TimeOfCard);
        }
        GetComponent<Animator>()?.Play("Close");
        yield return Wait.Seconds(ClosingTime);
        End();
    }

    void End()
    {
        SceneObject.Destroy();
        ended();
    }

    static bool HasCard(int skill) =>
        DataManager.Instance.SkillQuality.ContainsKey(skill) && DataManager.Instance.SkillTable.ContainsKey(skill);

    static string RoleWords(int skill) => Hall.RoleKit.WordPicture($"特效-{DataManager.Instance.SkillTable[skill].nameF}");

    /// <summary>Shows a skill where a template has a "TableSkill".</summary>
    public static void Show(SceneObject place, int skill)
    {
        place.SetImage("Picture", DataManager.Instance.SkillTable[skill].nameJ);
        place.SetImage("Frame", $"q_normal_{DataManager.Instance.SkillQuality[skill]}");
    }
}
