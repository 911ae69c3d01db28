using System.Collections;
using Game.Data;

namespace Game.Hall;

/// <summary>The loft, where eggs lie under warm lamps: players lay them in, hasten them, and break them when somebody knocks.</summary>
public sealed class ViewPetHatchPanel : PopWindowBase
{
    const float Knock = .2f, TimeToBreak = 1;

    /// <summary>So many nests stand side by side as large as they are.</summary>
    const int Beside = 4;
    const int MostNests = 10;

    readonly List<HatchNest> nests = [];
    Pending? request;

    protected override void Created()
    {
        StartToShowBG = false;
        base.Created();
        RegistRules("Panel/Info", "Panel/Introduce");
        foreach (var nest in Loft.Children)
            Add(nest.SceneObject);
        PetManager.Listen(this, OnPetDataEvent);
    }

    protected override void Started()
    {
        base.Started();
        Send(EggTask.Look);
    }

    Transform Loft => SceneObject.Find("Panel/Panel")!.Transform;

    void Add(SceneObject nest)
    {
        var slot = nests.Count;
        nests.Add(new(nest));
        RegistButtonAction(nest, "Add", () => OnAdd(slot));
        RegistButtonAction(nest, "Time/Accelerate", () => OnAccelerate(slot));
        RegistButtonAction(nest, "Broke", () => StartILRoutine(OnBroke(slot)));
    }

    /// <summary>Another house may have more nests: then all are smaller, and stand closer together.</summary>
    void MakeRoom(int count)
    {
        if (count <= nests.Count)
            return;
        while (nests.Count < count)
        {
            var nest = Loft.GetChild(0).SceneObject.Clone(Loft);
            nest.Name = $"{nests.Count}";
            Add(nest);
        }
        foreach (var (slot, nest) in Loft.Children.ToArray().Cast<RectTransform>().Index())
        {
            var x = slot / (count - 1f);
            nest.AnchorMin = nest.AnchorMin with { X = x };
            nest.AnchorMax = nest.AnchorMax with { X = x };
            nest.Pivot = nest.Pivot with { X = x };
            nest.LocalScale = new(Beside / (float)count);
        }
    }

    /// <summary>Any end but the answer gives the buttons back, and the server says how the eggs lie.</summary>
    void Send(EggTask task, int slot = 0, int item = 0)
    {
        request = Pending.Send<PetMessage.PetComposeResp_8105>(
            new PetMessage.PetComposeReq_8105 { ReqType = (int)task, EggId = slot, ItemId = item });
        request.Ended += end =>
        {
            if (IsDestroyed)
                return;
            SetActive(SceneObject, "Panel/Mask", false);
            if (end != PendingEnd.Answer && task != EggTask.Look && LocalPlayerData.isLogin)
                Send(EggTask.Look);
        };
    }

    void OnPetDataEvent(DataEvent change, object? data)
    {
        // The list of pets comes anew when the player is back after a lost line.
        if (change == DataEvent.OnGetPetList)
            Send(EggTask.Look);
        if (change != DataEvent.OnPetCompose || data is not PetMessage.PetComposeResp_8105 answer)
            return;
        var place = nests.ElementAtOrDefault(answer.EggId);
        switch ((EggTask)answer.ReqType)
        {
            case EggTask.Look:
                MakeRoom(Math.Min(MostNests, answer.Eggs.Select(egg => egg.EggId + 1).DefaultIfEmpty().Max()));
                foreach (var (slot, nest) in nests.Index())
                    nest.Show(EggIn(slot));
                break;
            // All other answers concern one nest, and tell nothing of the rest.
            case EggTask.Lay when EggIn(answer.EggId) is { } laid:
                place?.Show(laid);
                break;
            case EggTask.Lay:
                Send(EggTask.Look);
                break;
            case EggTask.Hurry when place?.Egg is { } egg:
                place.Show(new(egg) { LeftTime = 0 });
                break;
            case EggTask.Break:
                place?.Show(null);
                break;
        }

        PetMessage.MsgPetEgg? EggIn(int slot) => answer.Eggs.FirstOrDefault(egg => egg.EggId == slot);
    }

    void OnAdd(int slot)
    {
        if (request is { IsOver: false } || nests[slot].Egg != null)
            return;
        ScreenManager.Instance.CreateMenu<ViewEggSelectPanel>(UIPath.UI_EggSelect)?.UpdateView(item => Send(EggTask.Lay, slot, item));
    }

    void OnAccelerate(int slot)
    {
        if (request is { IsOver: false } || nests[slot].Egg == null)
            return;
        if (Purse.MissingInWords([Reward.Jewels(nests[slot].PriceOfSpeed)]) is { } missing)
            PWTool.ShowMinTips(missing, canRepeat: true);
        else
            Send(EggTask.Hurry, slot);
    }

    /// <summary>
    /// Somebody knocks three times from inside; then the request goes out.
    /// Closing the window before that leaves the egg whole.
    /// </summary>
    IEnumerator OnBroke(int slot)
    {
        if (request is { IsOver: false } || !nests[slot].IsRipe)
            yield break;
        SetActive(SceneObject, "Panel/Mask", true);
        for (var knock = 1; knock <= 3; knock++)
        {
            Globle.AudioManager.PlaySound("liekai");
            nests[slot].Knock(knock);
            yield return Wait.Seconds(Knock);
        }
        yield return Wait.Seconds(TimeToBreak - 3 * Knock);
        Send(EggTask.Break, slot);
    }
}
