/*
 * Lets the player choose pets of one quality, shows what they leave behind and what their release
 * costs, and sends the request. PetChoice keeps the open quality and the chosen pets, and calls
 * UpdateView to redraw; news of the player's data leads there too, while news of the pets goes
 * through choice.Reload. OnRelease checks the choice and the purse again by itself, and may ask
 * the player before its inner Send goes out.
 */
using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>The gate to the hill: the player lets pets go, for what they leave behind.</summary>
public sealed class ViewPetReleasePanel : PopWindowBase
{
    /// <summary>From this quality on the player is asked first.</summary>
    const int Precious = 3;

    PetChoice choice = null!;

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    /// <summary>The price of letting one pet of the open quality go.</summary>
    Reward Cost => Reward.First(choice.Quality.releaseCost);

    protected override void Created()
    {
        AutoPopWindow = false;
        base.Created();
        // Must be made before the buttons are registered: choice.ChooseAll is bound to this very
        // object at that moment.
        choice = new(SceneObject.Find("Panel")!, _ => true, _ => int.MaxValue, UpdateView);
        RegistRules("Panel/Info", "Panel/Introduce");
        RegistButtonAction("Panel/ReleaseAllBtn", choice.ChooseAll);
        RegistButtonAction("Panel/FuncBtn", OnRelease);
        PetManager.Listen(this, OnPetDataEvent);
        PlayerManager.Listen(this, (_, _) => UpdateView());
    }

    protected override void Started()
    {
        base.Started();
        choice.Open();
    }

    void OnPetDataEvent(DataEvent change, object? data)
    {
        if (change is DataEvent.OnGetPetList or DataEvent.OnPetAdd or DataEvent.OnPetCompose or DataEvent.OnPetLevelUp)
            choice.Reload();
    }

    // ---- What is chosen

    void UpdateView()
    {
        var pets = choice.Chosen;
        choice.ShowChosen();
        ShowGoodbye();
        // Sorts the leavings into pet coins (true) and everything else (false). Two pets leaving
        // 50 coins and 1 egg each give sums of 100 and 2. With nobody chosen both sides are empty,
        // sum to 0 and hide their icons.
        var left = pets
            .SelectMany(pet => Reward.ReadAll(DataManager.Instance.PetLevelTable[pet.Quality][pet.Level].dismissItems))
            .ToLookup(thing => thing.Type == ItemType.DATA_JSON_TYPE_PETCOIN, thing => thing.Num);
        SetActive(SceneObject, "Panel/Left/Leave", left.Any());
        SetActive(SceneObject, "Panel/Left/Reward/Icon", left[true].Sum() > 0);
        SetPlainText("Panel/Left/Reward/Icon/Value", $"+{Tool.NumberToUint(left[true].Sum())}");
        SetActive(SceneObject, "Panel/Left/Reward/Egg", left[false].Sum() > 0);
        // The picture comes from the open quality's eggItem, while the number beside it comes from
        // the pets' own dismissItems.
        SetImage(SceneObject, "Panel/Left/Reward/Egg", ItemKit.TranslateItemData(Reward.First(choice.Quality.eggItem))?.m_Icon ?? "");
        SetPlainText("Panel/Left/Reward/Egg/Value", left[false].Sum().ToString());
        var cost = Cost with { Num = Cost.Num * pets.Count };
        // At 200 gold each, three pets are priced through Purse.InGold(600). With none chosen the
        // gold price is 0 and shows as a plain part; a cost of type 0 shows no part.
        DrawButtons.ShowParts(SceneObject.Find("Panel/Left/Cost/Price/Parts")!,
            cost.Type == ItemType.DATA_JSON_TYPE_MONEY && cost.Num > 0 ? Purse.InGold(cost.Num) : cost.Type == 0 ? [] : [cost]);
    }

    /// <summary>The first of the chosen pets stand at the gate already.</summary>
    void ShowGoodbye()
    {
        for (var place = 0; place < 3; place++)
        {
            // Past the end this gives null, so with two pets chosen the third place is hidden.
            var pet = choice.Chosen.ElementAtOrDefault(place);
            SetActive(SceneObject, $"Panel/Gate/{place}", pet != null);
            if (pet != null)
                SetImage(SceneObject, $"Panel/Gate/{place}", DataManager.Instance.PetTable[pet.TId].icon);
        }
    }

    // ---- The way out

    void OnRelease()
    {
        // Widened to long before multiplying, so a large product doesn't overflow an int.
        var (pets, cost) = (choice.Chosen.ToList(), (long)Cost.Num * choice.Chosen.Count);
        var isForGold = Cost.Type == ItemType.DATA_JSON_TYPE_MONEY;
        // The first reason that fits is the one shown. Equal counts mean that every pet would go,
        // which is refused, as one must stay. Quality 2 is sent at once; 3 and above asks first.
        if (pets.Count == 0)
            Refuse("選擇放生的寵物");
        else if (isForGold && !Purse.CanPay(cost))
            Refuse("金幣不足");
        else if (!isForGold && Player.Jewel < cost)
            Refuse("鑽石不足");
        else if (PetManager.GetPetList().Count == pets.Count)
            Refuse("放生後你將沒有寵物，不允許放生！");
        else if (choice.Quality.quality < Precious)
            Send();
        else
            PWTool.ShowTips("提示", "您當前放生的中有高品質的寵物，是否繼續？", Alignment.MiddleCenter, Send, null);

        static void Refuse(string why) => PWTool.ShowMinTips(why, canRepeat: true);

        // The cost is also kept from the moment of the press, but whether jewels are needed is
        // asked of the purse only when this runs.
        void Send()
        {
            // Exactly the pets that were chosen then, whatever is chosen by the time the player agrees.
            var request = new PetMessage.PetReleaseReq_8104
            {
                Id = { pets.Select(pet => pet.Id) },
                IsCostJewel = isForGold && Purse.TakesJewelsFor(cost),
            };
            Pending.Send<PetMessage.PetReleaseResp_8104>(request, SceneObject.Find<Button>("Panel/FuncBtn")).Ended += end =>
            {
                if (end == PendingEnd.Answer)
                {
                    // Reported only after the server's answer. Each Id is followed by a space, so
                    // pets 7 and 12 give "7 12 " with one at the end.
                    SDKMessager.GameEvent(SDKEventType.PET_RELEASE,
                        new JObject { ["PET_RELEASE_ID"] = string.Concat(pets.Select(pet => $"{pet.Id} ")) });
                }
            };
        }
    }
}
