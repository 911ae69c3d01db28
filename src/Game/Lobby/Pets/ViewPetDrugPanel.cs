using System.Collections;
using Game.Data;

namespace Game.Hall;

/// <summary>The herb room: potions and gold go into the pot, and with some luck it holds an egg.</summary>
public sealed class ViewPetDrugPanel : PopWindowBase
{
    const string Board = "Panel/Counter/Board";
    const float TimeToBoil = 2.5f, TimeToPour = 1;

    readonly List<PetDrugItem> petDrugList = [];

    /// <summary>The quality that is chosen.</summary>
    PetRebornData _curLabel = DataManager.Instance.PetRebornTable.Values.First();

    /// <summary>From the press of the button to the end of the request.</summary>
    bool _isReborning;

    /// <summary>The potions that the next brew takes.</summary>
    int Count => Math.Min(ItemManager.GetItemNumber(_curLabel.itemId), _curLabel.num);

    protected override void Created()
    {
        StartToShowBG = false;
        base.Created();
        RegistRules("Panel/Info", "Panel/Introduce");
        RegistButtonAction("Panel/FuncBtn", OnReborn);
        foreach (var row in DataManager.Instance.PetRebornTable.Values)
            RegistButtonAction($"Panel/Left/{row.quality}", () => OnLabel(row));
        petDrugList.AddRange(SceneObject.Find($"{Board}/Flasks")!.GetComponentsBelow<PetDrugItem>());
        PlayerManager.Listen(this, OnPlayerDataEvent);
        ItemManager.Listen(this, OnItemEvent);
    }

    protected override void Started()
    {
        base.Started();
        UpdateView();
    }

    void OnPlayerDataEvent(DataEvent change, object? data) => ShowPrice();

    void OnItemEvent(DataEvent change, object? data)
    {
        if (!_isReborning)
            UpdateView();
    }

    /// <summary>Chooses a quality. Who touches the chosen one again calms its flasks.</summary>
    void OnLabel(PetRebornData row)
    {
        if (_isReborning)
            return;
        if (row == _curLabel)
        {
            petDrugList.ForEach(flask => flask.OnLoop());
            return;
        }
        _curLabel = row;
        UpdateView();
    }

    /// <summary>Writes all labels anew, because two qualities share a potion, and puts up the flasks.</summary>
    void UpdateView()
    {
        foreach (var row in DataManager.Instance.PetRebornTable.Values)
        {
            var (label, held) = (SceneObject.Find($"Panel/Left/{row.quality}")!, $"{PetManager.GetQualityDesc(row.quality)} {ItemManager.GetItemNumber(row.itemId)}/{row.num}");
            SetActive(label, "Select", row == _curLabel);
            SetPlainText(label, "Value", held);
            SetPlainText(label, "Select/Value", held);
            SetImage(label, "Potion", DataManager.Instance.ItemTable[row.itemId].icon);
        }
        foreach (var (place, flask) in petDrugList.Index())
        {
            flask.SceneObject.IsActive = place < Count;
            flask.Fill(DataManager.Instance.ItemTable[_curLabel.itemId].icon);
        }
        SetPlainText("Panel/Chance/Value", $"成功率  {PetRebornData.ChanceOf(Count)}%");
        ShowPrice();
    }

    void ShowPrice() => DrawButtons.ShowPrice(SceneObject.Find("Panel/FuncBtn")!, Purse.InGold(_curLabel.money));

    void OnReborn()
    {
        if (_isReborning)
            return;
        if (Count == 0)
            PWTool.ShowMinTips("道具不足", canRepeat: true);
        else if (!Purse.CanPay(_curLabel.money))
            PWTool.ShowMinTips("金幣不足", canRepeat: true);
        else
            StartILRoutine(Brew(new()
            {
                Id = _curLabel.quality, Num = Count, IsCostJewel = Purse.TakesJewelsFor(_curLabel.money),
            }));
    }

    /// <summary>Pours the potions in, and asks what has come of them. Who leaves before they are in keeps them.</summary>
    IEnumerator Brew(PetMessage.PetRebornReq_8106 request)
    {
        _isReborning = true;
        petDrugList.ForEach(flask => flask.Pour());
        yield return Wait.Seconds(TimeToBoil);
        SetActive(SceneObject, $"{Board}/Steam", true);
        yield return Wait.Seconds(TimeToPour);
        Pending.Send<PetMessage.PetRebornResp_8106>(request, SceneObject.Find<Button>("Panel/FuncBtn")).Ended += _ =>
        {
            if (IsDestroyed)
                return;
            _isReborning = false;
            SetActive(SceneObject, $"{Board}/Steam", false);
            UpdateView();
        };
    }
}
